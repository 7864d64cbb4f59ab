/*
 * Builds the guest confirmation panel from top to bottom: text, rewards banner, social login
 * button, guest button. The banner and both buttons go into the popup's fields, so Build has to
 * run before anything reads those fields.
 */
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
        popup.bannerFacebookLogin = LoginRewards.BuildBanner(panel, 316);
        popup.facebookLogin = panel.Button(ButtonKind.Go, "login_social", 28, 672, 960, 112, "friends");
        popup.guestLogin = panel.Button(ButtonKind.Quiet, "guest_continue", 28, 814, 960, 112, "play");
    }
}
