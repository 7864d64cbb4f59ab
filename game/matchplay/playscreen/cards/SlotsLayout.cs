/*
 * Creates the nodes of the spin area and wires them into the fields of UISlotItems, UISlotCard,
 * UISlotReward and UISlotBonusContainer, which later drive them. Node names and nesting are a
 * contract with SlotClips, whose tracks find their targets by path, so a renamed or moved node
 * needs the same change there. Parts that belong to a later moment start hidden: the combo
 * objects, the card fronts, the reward line and the bonus slot.
 */
using System.Numerics;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>Builds the card row, the reward line and the bonus slot.</summary>
static class SlotsLayout
{
    const float CardWidth = 320;
    const float CardHeight = 384;

    /// <param name="dimmedAbove">How far above the row the page is dimmed during a triple. All of it below is dimmed.</param>
    public static UISlotItems Cards(Node column, float y, float dimmedAbove)
    {
        const float beyondAnyWindow = 6000;
        var row = column.At(0, y, 1080, CardHeight, "Cards");
        RightToLeftMirror.Exclude(row);
        return row.Add<UISlotItems>(items =>
        {
            // Starts at 540 - 6000 = -5460 and is 12000 wide, so it is centred on the 1080 wide
            // row and reaches far past both sides.
            var dim = UIFieldGrowth.StartsHigher(row.At(540 - beyondAnyWindow, -dimmedAbove, 2 * beyondAnyWindow, beyondAnyWindow, "Dim"));
            dim.Show(new Plain(Palette.Night));

            var light = row.Middle(0, 0, name: "Light");
            // The group lets the clips fade the rays and the glow together through the one path
            // "Light".
            light.Add<Group>();
            light.Middle(1400, 1400, name: "Rays").Show(new Rays(Palette.Yellow.Lighter)).Node.Playing(SlotClips.RaysTurn);
            light.Middle(960, 960, name: "Glow").Show(new Glow(Palette.Rgb(0xFFC455)));

            items.slotCards = [.. Enumerable.Range(0, SlotsManager.CardsCount).Select(index => Card(row, index))];
            // When merged, the middle card is scaled to 1.1 and reaches 176 from its centre, while
            // a side card's inner edge is at 326 - 160 = 166. It therefore has to lie on top. The
            // title is added afterwards, so it comes after the cards.
            items.slotCards[1].Node.SetIndex(int.MaxValue);

            items.comboTitle = row.Middle(620, 100, 0, 140, "Title").Show(null);
            items.comboObjects = [dim, light, items.comboTitle.Node];
            items.comboObjects.ForEach(node => node.SetActive(false));
            items.anim = row.Add<ClipPlayer>(player => player.Clip = SlotClips.Rest);
        });
    }

    public static UISlotReward RewardLine(Node column, float y)
    {
        var node = column.At(150, y, 780, 96, "Reward");
        RightToLeftMirror.Exclude(node);
        return node.Add<UISlotReward>(reward =>
        {
            reward.hint = node.Fill(name: "Hint").Write("play_three_alike", Styles.Heading.Sized(46).Centred(), Palette.SecondText).Node;
            var line = node.Fill(name: "Line");
            // Alpha 0 makes IsShown false, so the reward starts out hidden and the hint can use
            // the same space.
            reward.canvasGroup = line.Add<Group>(group => group.Alpha = 0);
            reward.animation = line.Add<ClipPlayer>();
            line.Middle(600, 96, name: "Ground").Show(new Plate(Palette.Night.Fade(0.55f), 48));

            var content = line.Fill(name: "Content");
            // UISlotReward.Show finds this group through the separator's parent, so the separator
            // must remain a direct child of Content.
            content.Add<Group>();
            content.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (12, new Vector2(0.5f)));
            (reward.firstIcon, reward.firstText) = Amount(content);
            reward.separator = content.At(0, 0, 36, 1, "Separator");
            // The horizontal group sets the widths. With its spacing of 12 on both sides, the two
            // rewards end up 12 + 36 + 12 = 60 apart.
            reward.separator.Add<LayoutElement>().PreferredWidth = 36;
            (reward.secondIcon, reward.secondText) = Amount(content);
        });
    }

    public static UISlotBonusContainer Bonus(Node column, float x, float y)
    {
        var slot = column.BonusSlot(x, y);
        slot.Node.Add<ClipPlayer>(player => player.Clip = SlotClips.BonusBlinks);
        slot.image!.Color = SkiaSharp.SKColors.White;
        slot.image.Rect.SizeDelta = new Vector2(52);
        slot.Node.SetActive(false);
        // The container sits on the column and not on the slot, so it stays active while the slot
        // is switched off.
        return column.Add<UISlotBonusContainer>(container => container.bonusSlots = [slot]);
    }

    static (Image, LocalizedRichText) Amount(Node line)
    {
        var icon = line.Picture(new EnamelPin("progression"), 0, 0, 88, "Icon");
        return (icon, line.Fill(name: "Text").Write("", Styles.Clock.Sized(84)).Shadow(Palette.Night, 4));
    }

    static UISlotCard Card(Node row, int index)
    {
        // Two nodes keep two animations apart: the row's clips move and tilt this outer node,
        // while the card's own player flips the face inside it. The offsets are -348, 0 and 348
        // for the indexes 0 to 2.
        var node = row.Middle(CardWidth, CardHeight, (index - 1) * SlotClips.CardStep, name: $"Card{index}");
        var face = node.Fill(name: "Face");
        return node.Add<UISlotCard>(card =>
        {
            card.anim = face.Add<ClipPlayer>();
            card.glow = face.Fill(name: "Glow");
            card.glow.Add<Group>().Alpha = 0;
            card.glow.Show(new Plate(Palette.Yellow.Light, 36) { Outline = new(9, Palette.Yellow.Light), Glow = new(0, 22, Palette.Yellow.Neutral) });
            var back = face.Fill(name: "Back").Show(new SlotBack());
            card.back = back.Node;

            card.front = face.Fill(name: "Front");
            card.bg = card.front.Show(null);
            card.icon = card.front.Middle(212, 212, 0, -0.04f * CardHeight, "Icon").Show(null);
            card.productName = card.front.Label("", Styles.Heading.Sized(42).Centred(), 24, 312, CardWidth - 48).Shadow(Palette.Night.Fade(0.5f));
            card.front.SetActive(false);

            // The glow and the product name are not in the list, so they are not handed to the
            // grey-scale handler.
            card.uiGrayScaleHandler = node.Add<UIGrayScale>(grey => (grey.material, grey.objects) = (UIGrayScale.Locked, [back, card.bg, card.icon]));
        });
    }
}
