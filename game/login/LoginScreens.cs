/*
 * Forwards screen requests to UIWrapper, so that callers of IScreens need not know the concrete
 * pages and popups. It keeps no state of its own and asks UIWrapper for the current popup each
 * time.
 */
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>Opens the start-up's screens through <see cref="UIWrapper"/>.</summary>
sealed class LoginScreens : IScreens
{
    public bool HasPopup => UIWrapper.CurrentPopup is not null;

    public void OpenLoginPage(bool closePopups) => UIWrapper.OpenPage<UILoginPage>(closePopups);

    /// <summary>Reuses the open popup when one login follows another.</summary>
    public void OpenWaitingForLoginPopup()
    {
        // Any other popup, or none, leads to a new one.
        if (UIWrapper.CurrentPopup is UIWaitingForLoginPopup open)
            open.Wait();
        else
            UIWrapper.OpenPopup<UIWaitingForLoginPopup>();
    }

    public void OpenStolenLoginPopup() => UIWrapper.OpenPopup<UIStolenLoginPopup>();

    public void OpenBannedAccountPopup() => UIWrapper.OpenPopup<UIBannedAccountPopup>();

    public void CloseAllPopups() => UIWrapper.CloseAllPopups();
}
