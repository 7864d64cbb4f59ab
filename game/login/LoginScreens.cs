using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>The screens that the start-up opens, by the facade.</summary>
sealed class LoginScreens : IScreens
{
    public bool HasPopup => UIWrapper.CurrentPopup is not null;

    public void OpenLoginPage(bool closePopups) => UIWrapper.OpenPage<UILoginPage>(closePopups);

    public void OpenWaitingForLoginPopup() => UIWrapper.OpenPopup<UIWaitingForLoginPopup>();

    public void OpenStolenLoginPopup() => UIWrapper.OpenPopup<UIStolenLoginPopup>();

    public void CloseAllPopups() => UIWrapper.CloseAllPopups();
}
