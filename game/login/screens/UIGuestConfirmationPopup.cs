using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>Shows the benefits of an account to a player who chose the guest login.</summary>
public sealed class UIGuestConfirmationPopup : UIPopup
{
    public UIButtonWrapper guestLogin = null!;
    public UIButtonWrapper facebookLogin = null!;
    public UIButtonWrapper bannerFacebookLogin = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        guestLogin.AddListener(() => UILoginPage.Connect(IdSource.Guest));
        facebookLogin.AddListener(() => UILoginPage.Connect(IdSource.Facebook));
        bannerFacebookLogin.AddListener(facebookLogin.OnClickInvoke);
    }
}
