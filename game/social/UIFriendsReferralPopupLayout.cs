/*
 * Builds the nodes of UIFriendsReferralPopup and stores them in its fields, which the popup uses
 * without null checks. The invite plate holds the bonus text, the bar with its prize, and the
 * buttons; the friends list follows below. BuildList has to run before FitPanel, because it
 * creates friendsList.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Social;

sealed class UIFriendsReferralPopupLayout : ScreenLayout<UIFriendsReferralPopup>
{
    /// <summary>
    /// The fade starts at 0.2, while the glow is still growing.
    /// </summary>
    static readonly Clip flash = Clip.Of("prize flashes", 0.6f).Scale("", 0.4f, 1.3f, Ease.OutCubic).Fade("", 1, 0, at: 0.2f);

    protected override void Build(Node root, UIFriendsReferralPopup popup)
    {
        const float listTop = 606;
        var panel = popup.Frame(PopupFrame.Titled(root, "friends_title", 1000));
        var invite = panel.Plate(Plate.Slab, 28, 146, 960, 420, "Invite");
        invite.Add<RightToLeftMirror>();
        popup.inviteBonusDescriptionText = invite.Label("friends_referral_bonus", Styles.Body.Sized(38).Centred() with { Place = TextPlace.Middle }, 28, 20, 904, 104).Taking("$");
        popup.progressBar = invite.Bar(ProgressBar.Experience, 28, 158, 690, 64);
        // Centred on the bar: 48 + 650 / 2 and 28 + 690 / 2 are both 373.
        popup.inviteBonusCountText = invite.Label("", Styles.Heading.Sized(46).Centred(), 48, 167, 650);
        var count = popup.inviteBonusCountText.GetTMP();
        (count.OutlineColor, count.OutlineWidth) = (Palette.Night, 4);
        invite.Picture(new EnamelPin("gift"), 690, 120, 136, "Prize");
        // Shares its centre with the prize: 608 + 300 / 2 and 690 + 136 / 2 are both 758, and 38 +
        // 150 and 120 + 68 are both 188.
        popup.blinkGo = invite.Picture(new Glow(Palette.Chalk), 608, 38, 300, "Flash").Node.Playing(flash);
        popup.infoButton = invite.IconButton(ButtonKind.Quiet, "info", 848, 144, 84, 24);
        popup.facebookButton = invite.Button(ButtonKind.Ok, "friends_facebook", 28, 278, 440, 104, "friends");
        popup.shareButton = invite.Button(ButtonKind.Chalk, "share_title", 492, 278, 440, 104, "send");

        popup.BuildList(panel, listTop);
        popup.friendsList.FitPanel(panel, listTop + 120);
        popup.uiBalloon = panel.Balloon<UIFriendsReferralBalloonComponent>(0, 0, above: false);
        popup.uiBalloon.rewardsText = popup.uiBalloon.balloonBg.Node.Fill(name: "Prizes").Write("", Styles.Body.Sized(60).Centred() with { Weight = 800 }, Palette.Ink);
    }
}
