/*
 * Builds the incentive panel and stores the team picture, banner and button in the popup's fields,
 * which its OnCreated and OnShowStart use without null checks.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.SeasonPass;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Login;

sealed class UIGuestIncentivePopupLayout : ScreenLayout<UIGuestIncentivePopup>
{
    protected override void Build(Node root, UIGuestIncentivePopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "guest_incentive_title", 1024));
        panel.Add<RightToLeftMirror>();
        popup.teamPic = IdentityParts.TeamPic(panel, 420, 136, 176);
        panel.Label("guest_incentive_text", Styles.Body.Sized(38).Centred() with { Place = TextPlace.Middle }, 68, 364, 880, 110, Palette.SecondText);
        popup.bannerFacebookLogin = LoginRewards.BuildBanner(panel, 500);
        popup.facebookLogin = panel.Button(ButtonKind.Go, "login_social", 28, 856, 960, 112, "friends");
        // Starts at 1064, past the 1024 given to the frame and the button's end at 856 + 112 =
        // 968.
        UIOufOfEnergySeasonPassPromo.Build(panel, 1064);
    }
}
