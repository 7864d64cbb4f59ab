/*
 * Offers Facebook to a guest through a button and a banner, both of which end in
 * UILoginPage.Connect.
 */
using Gridora.Core;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>Suggests an account to a guest who is already playing.</summary>
public sealed class UIGuestIncentivePopup : UIPopup
{
    public UIButtonWrapper facebookLogin = null!;
    public UIButtonWrapper bannerFacebookLogin = null!;
    public UITeamPic teamPic = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        facebookLogin.AddListener(() => UILoginPage.Connect(IdSource.Facebook));
        // Forwards to the button's click, so both controls share one action.
        bannerFacebookLogin.AddListener(facebookLogin.OnClickInvoke);
    }

    /// <summary>
    /// Reads the team at each showing, not once at creation.
    /// </summary>
    protected override void OnShowStart() => teamPic.Setup(new TeamPicData(PlayerData.UserInfo.TeamId));
}
