/*
 * Builds the in-match toast: one panel that holds a chat, a gift and a helmet notification on top
 * of each other, with a shared countdown bar. Build wires these into UIToastItemInGamePopup
 * together with the enter and exit clips. Sender creates the picture, name and text that the three
 * variants have in common, and each variant adds its own icons to the right.
 */
using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

static class ToastLayout
{
    const float Width = 1016;
    const float Height = 176;

    public static readonly Plate Ground = Plate.Slab with { Border = new(4, Palette.Chalk) };

    /// <summary>
    /// The player sits on the toast node, so the path "Panel" must match the child's name in Build.
    /// Only the panel slides and fades; the toast's own position stays as the caller set it.
    /// </summary>
    static readonly Clip enters = Clip.Of("toast enters", 0.22f).Move("Panel", new(0, 60), Vector2.Zero, Ease.OutCubic).Fade("Panel", 0, 1);
    static readonly Clip exits = Clip.Of("toast exits", 0.14f).Move("Panel", Vector2.Zero, new(0, 60)).Fade("Panel", 1, 0);

    public static UIToastItemInGamePopup Build(Node parent, float x, float y)
    {
        var node = parent.At(x, y, Width, Height, "Toast");
        return node.Add<UIToastItemInGamePopup>(toast =>
        {
            (toast.anim, toast.enterAnimation, toast.exitAnimation) = (node.Add<ClipPlayer>(), enters, exits);
            var panel = toast.panel = node.Fill(name: "Panel");
            // Lets the clips fade the panel with all its content as one.
            panel.Add<Group>();
            panel.Add<RightToLeftMirror>();
            toast.dismissButton = panel.Clickable(shrinks: false);
            toast.chatNotificationItem = Chat(panel.Fill(name: "Chat"));
            toast.giftNotificationItem = Gift(panel.Fill(name: "Gift"));
            toast.helmetNotificationItem = Helmet(panel.Fill(name: "Helmet"));
            // Leaves 32 at both ends (1016 - 64 = 952) and ends 10 above the lower edge. It is
            // added after the three notifications so that their grounds do not cover it.
            toast.countDownBar = panel.Picture(new Plate(Palette.Yellow.Light, 4), 32, Height - 18, Width - 64, 8, "Countdown");
            toast.countDownBar.Fill = ImageFill.FromLeft;
        });
    }

    static UISlotChatNotification Chat(Node node) => node.Add<UISlotChatNotification>(chat =>
    {
        chat.bg = node.Show(Ground);
        (chat.headerProfilePic, chat.playerName, chat.description) = Sender(node, "", 700);
        // Added after the sender, as it overlaps the corner of the profile picture: it spans 98 to
        // 154, the picture 28 to 144.
        chat.captainIconGo = node.Picture(new EnamelPin("captain", PinScheme.Gold), 98, 12, 56, "Captain").Node;
        chat.broadcastIconGo = node.Icon("broadcast", Palette.Orange.Light, 900, 44, 80).Node;
    });

    static UITutorialSlotGiftNotification Gift(Node node) => node.Add<UITutorialSlotGiftNotification>(gift =>
    {
        node.Show(Ground);
        (gift.playerImage, gift.playerName, gift.description) = Sender(node, "toast_gift", 560);
        gift.description.Taking("$");
        gift.amount = node.Label("", Styles.Clock.AtRight(), 730, 44, 140);
        gift.product = node.Picture(new EnamelPin("gift"), 880, 28, 110);
    });

    static UITutorialSlotHelmetNotification Helmet(Node node) => node.Add<UITutorialSlotHelmetNotification>(helmet =>
    {
        // The expression copies the shared ground, so the red border does not show up on the other
        // notifications.
        node.Show(Ground with { Border = new(4, Palette.Red.Light) });
        (helmet.profilePic, helmet.playerName, _) = Sender(node, "toast_helmet", 700);
        node.Picture(new EnamelPin("helmet"), 880, 28, 110);
    });

    /// <summary>
    /// The texts start at 168, which is 24 past the picture's end at 28 + 116. With a width of 700
    /// they end at 868, before the icons at 880 and 900. Callers unpack the result by position, so
    /// the order of the three parts matters.
    /// </summary>
    static (UIPlayerPic, UIPlayerName, LocalizedRichText) Sender(Node node, [Names(NamesAttribute.Text)] string textId, float width) => (
        node.PlayerPic(28, 24, 116),
        node.PlayerName(Styles.Heading.Sized(46), 168, 18, width),
        node.Label(textId, Styles.Body.Sized(34), 168, 66, width, 88));
}
