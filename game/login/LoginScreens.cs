using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>The screens that the start-up opens, by the facade.</summary>
sealed class LoginScreens : IScreens
{
    public bool HasPopup => UIWrapper.CurrentPopup is not null;

    public void OpenLoginPage(bool closePopups) => UIWrapper.OpenPage<UILoginPage>(closePopups);

    /// <summary>One login may follow another: the popup stays then.</summary>
    public void OpenWaitingForLoginPopup()
    {
        if (UIWrapper.CurrentPopup is UIWaitingForLoginPopup open)
            open.Wait();
        else
            UIWrapper.OpenPopup<UIWaitingForLoginPopup>();
    }

    public void OpenStolenLoginPopup() => UIWrapper.OpenPopup<UIStolenLoginPopup>();

    public void OpenBannedAccountPopup() => UIWrapper.OpenPopup<UIBannedAccountPopup>();

    public void CloseAllPopups() => UIWrapper.CloseAllPopups();
}
