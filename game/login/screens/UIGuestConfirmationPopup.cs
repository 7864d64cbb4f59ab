using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>Tells who wants to begin as a guest what an account would bring.</summary>
public sealed class UIGuestConfirmationPopup : UIPopup
{
    public UIButtonWrapper guestLogin = null!;
    public UIButtonWrapper facebookLogin = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        guestLogin.AddListener(() => UILoginPage.Connect(IdSource.Guest));
        facebookLogin.AddListener(() => UILoginPage.Connect(IdSource.Facebook));
    }
}
