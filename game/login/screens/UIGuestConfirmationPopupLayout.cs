using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Login;

sealed class UIGuestConfirmationPopupLayout : ScreenLayout<UIGuestConfirmationPopup>
{
    protected override void Build(Node root, UIGuestConfirmationPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "guest_title", 964));
        panel.Add<RightToLeftMirror>();
        panel.Label("guest_text", Styles.Body.Sized(38) with { Place = TextPlace.Middle }, 44, 140, 928, 150, Palette.SecondText);
        var banner = panel.Plate(Plate.Slab, 28, 316, 960, 316, "Banner");
        banner.Label("login_rewards", Styles.Label.Sized(44).Centred(), 40, 22, 880);
        LoginRewards.Build(banner, 80, 720, withDescriptions: true);
        popup.bannerFacebookLogin = banner.Clickable(shrinks: false);
        popup.facebookLogin = panel.Button(ButtonKind.Go, "login_social", 28, 672, 960, 112, "friends");
        popup.guestLogin = panel.Button(ButtonKind.Quiet, "guest_continue", 28, 814, 960, 112, "play");
    }
}
