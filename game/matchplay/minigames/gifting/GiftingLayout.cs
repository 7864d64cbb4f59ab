/*
 * Builds the node tree of the gift screen and stores its parts in the fields that
 * UIGiftingHandler, UIGiftPlayerCard and UIGiftingRecapContainer work with. Build makes the
 * content from back to front, as later nodes lie over earlier ones, and calls Card for each
 * receiver and Recap for the panel at the bottom. Pictures made with null get their sprite later,
 * from the code that owns the field.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>Builds the screen on which a gift is sent.</summary>
static class GiftingLayout
{
    const float CardWidth = 320;
    const float CardHeight = 924;

    static readonly Clip giftPops = Clip.Of("gift pops", 0.44f).Scale("", 0.6f, 1, Ease.OutBack, 0.18f).Fade("", 0, 1, null, 0.18f, 0.3f);

    public static UIGiftingHandler Build(Node page)
    {
        var handler = page.Fill(name: "Gifting").Add<UIGiftingHandler>();
        var root = handler.rootContainer = handler.Node.Fill(name: "Content");
        root.Fill(name: "Ground").Show(new PageGround(new Ramp(Palette.Rgb(0x4A2A52), Palette.Rgb(0x1D2C46), 0.45f, Palette.Rgb(0x071C26))));
        var column = root.Column();
        // A node without size at the centre of the 1080 wide column. Glow and rays are centred on
        // it, so the rays turn round a point behind the gift, whose middle is 355 + 370 / 2 = 540.
        var light = column.At(540, 250, 0, 0, "Light");
        light.Middle(1300, 1300, name: "Glow").Show(new Glow(Palette.Rgb(0xEE4F92).Fade(0.7f)));
        handler.rays = light.Middle(1600, 1600, name: "Rays").Show(new Rays(Palette.Rgb(0xFFC3DC))).Node;
        handler.paper = column.Picture(null, 0, 0, 1080, 640, "Paper");
        column.Picture(new EnamelPin("gift") { LineWidth = 2.5f }, 355, 64, 370, "Gift").Node.Playing(giftPops);
        handler.title = column.Picture(null, 80, 474, 920, 115, "Title");
        handler.title.Node.Playing(ThrowClips.TitleStamps);
        handler.description = column.Label("minigame_gift_question", Styles.Line.Sized(42).Centred(), 32, 666, 1016);
        // The handler accepts an outcome only if it has as many options as there are cards, so the
        // 3 here must match what the server offers.
        handler.giftingCards = [.. Enumerable.Range(0, 3).Select(index => Card(column, 32 + index * SlotClips.CardStep))];

        var note = column.At(32, 1760, 1016, 48, "Note");
        note.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (16, new Vector2(0.5f)));
        note.Add<RightToLeftMirror>();
        note.Icon("notifications", Palette.SecondText, 0, 0, 42);
        note.Fill(name: "Text").Write("minigame_gift_note", Styles.Line.Sized(38), Palette.SecondText);

        handler.blockingPanel = root.Fill(name: "Skip").Clickable(shrinks: false);
        Recap(root.Column().At(32, 1716, 1016, 160, "Recap panel"));
        return handler;
    }

    static void Recap(Node node)
    {
        var recap = node.Add<UIGiftingRecapContainer>();
        var panel = recap.recapContainer = node.Plate(Plate.Chalk with { Corners = 36 }, 0, 0, 1016, 160);
        panel.Add<RightToLeftMirror>();
        recap.recapText = panel.Label("minigame_gift_recap", Styles.Line.Sized(42), 36, 59, 640, 42, Palette.Ink);
        recap.button = panel.Button(ButtonKind.Ok, "menu_continue", 700, 24, 292, 112);
        panel.SetActive(false);
    }

    static UIGiftPlayerCard Card(Node column, float x)
    {
        var node = column.At(x, 764, CardWidth, CardHeight, "Card");
        // Clips scale and fade the face, while the press animation works on the node around it, so
        // the two do not write the same scale.
        var face = node.Fill(name: "Face");
        return node.Add<UIGiftPlayerCard>(card =>
        {
            (card.cardButton, card.cardButtonScaleAnim) = (node.Clickable().Button, node.Get<UIExtendedButtonScaleAnimation>()!);
            (card.canvasGroup, card.anim) = (face.Add<Group>(), face.Add<ClipPlayer>());
            // The clips of the card find this node and the recap by the names Border and Recap.
            // Made before the plate and reaching 8 or 18 beyond the face, it shows only as a rim.
            card.border = face.Fill(-8, -8, -8, -18, "Border").Show(new Plate(Palette.Blue.Light, 44) { Glow = new(0, 20, Palette.Blue.Light.Fade(0.6f)) }).Node;
            face.Fill(name: "Plate").Show(Plate.Chalk with { Corners = 36 });
            card.giftPic = face.Picture(null, 14, 14, 292, 372, "Goods");
            card.playerProfilePic = face.PlayerPic(68, 292, 184, opensProfile: false);
            card.onlineCircle = card.playerProfilePic.OnlineDot();
            card.playerName = face.PlayerName(Styles.Heading.Sized(66).Centred(), 14, 494, 292, Palette.Ink);
            card.teamLogoPic = face.Picture(null, 108, 572, 104, 121, "Crest");
            card.teamName = face.Label("", Styles.Body.Sized(34).Centred() with { LineHeight = 1.1f }, 20, 704, 280, 84, Palette.SecondInk, "Team");

            card.sendLabel = face.Plate(new ButtonFace(ButtonKind.Ok) { Corner = 26 }, 20, 808, 280, 88, "Send");
            card.sendLabel.Fill(12, 0, 12, 0, "Text").Write("minigame_gift_send", Styles.Button, Palette.InkOnGreen);
            // Shares the bottom of the card with the send label, so at most one of them is active
            // at a time. Its group lets the clip fade it together with its texts.
            card.recap = face.At(14, 788, 292, 124, "Recap");
            card.recap.Add<Group>();
            card.quantityText = card.recap.Label("", Styles.Score.Sized(92).Centred(), 0, 0, 292, 84, Palette.Ink, "Quantity");
            card.productText = card.recap.Label("", Styles.Label.Centred(), 0, 84, 292, colour: Palette.SecondInk, name: "Product");
        });
    }
}
