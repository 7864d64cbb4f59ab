/*
 * Builds the nodes of UISocialPopup and hands them to its fields. The invite plate holds the bonus
 * lines and four buttons in two columns, and the shared friends list follows below.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Social;

sealed class UISocialPopupLayout : ScreenLayout<UISocialPopup>
{
    protected override void Build(Node root, UISocialPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "friends_title", 1640));
        var invite = panel.Plate(Plate.Slab, 28, 146, 960, 420, "Invite");
        invite.Add<RightToLeftMirror>();
        popup.inviteBonusDescriptionText = invite.Label("friends_bonus", Styles.Line.Sized(40).Centred(), 28, 32, 904).Taking("$");
        popup.inviteBonusCountText = invite.Label("friends_bonus_count", Styles.Line.Centred(), 28, 90, 904, colour: Palette.SecondText).Taking("$");
        popup.facebookButton = invite.Button(ButtonKind.Ok, "friends_facebook", 28, 156, 440, 104, "friends");
        popup.shareButton = invite.Button(ButtonKind.Chalk, "share_title", 492, 156, 440, 104, "send");
        popup.whatsappButton = invite.Button(ButtonKind.Quiet, "friends_whatsapp", 28, 286, 440, 96, "chat");
        // The two columns fill the 960 wide plate evenly: 28 + 440 + 24 + 440 + 28.
        popup.messengerButton = invite.Button(ButtonKind.Quiet, "friends_messenger", 492, 286, 440, 96, "mail");
        // The plate ends at 146 + 420 = 566, which leaves 40 above the list.
        popup.BuildList(panel, 606);
        popup.uiBalloon = panel.Balloon(0, 0);
    }
}
