/*
 * Builds the calendar's node tree and hands the page the parts it works with. Six single-prize
 * tiles form a grid of three columns, with a wide tile for the last day and the collect button
 * below. Day and LastDay both start from Tile, which wires what the base class needs, and add
 * their slots through Slot. Texts that depend on the status start out empty and are filled by the
 * tiles' Setup.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

sealed class UIDailyRewardsPageLayout : ScreenLayout<UIDailyRewardsPage>
{
    const int DayTiles = 6;

    protected override void Build(Node root, UIDailyRewardsPage page)
    {
        root.Across(0, 540, "Stands").Show(new FadingStands());
        var column = root.Column();
        column.Add<RightToLeftMirror>();
        column.Label("daily_rewards_header", Styles.Hero.Centred(), 130, 194, 820).Shadow(Palette.Night, 8);
        column.Label("daily_rewards_item_popup_descr", Styles.Line.Sized(40).Centred() with { Weight = 700 }, 32, 356, 1016);
        for (var i = 0; i < DayTiles; i++)
            page.tiles.Add(Day(column.At(32 + i % 3 * 348, 444 + i / 3 * 420, 320, 384, $"day{i + 1}")));
        // Has to be added last: the page takes list order as day order and lets the final tile
        // stand for any days beyond the seventh.
        page.tiles.Add(LastDay(column.At(32, 1284, 1016, 352, $"day{DayTiles + 1}")));
        page.continueButton = column.Button(ButtonKind.Ok, "collect_label", 32, 1686, 1016, 128);
        page.continueButton.Node.Add<ButtonClickSoundContainer>().soundName = "sfx_reward";
    }

    static UIDailyRewardItem Day(Node node)
    {
        var tile = Tile<UIDailyRewardItem>(node);
        tile.tfDay = node.Label("", Styles.Heading.Sized(46).Centred(), 14, 17, 292).Taking("$");
        // UIDailyRewardItem reads slots[0] in its OnCreated, so the slot must exist by then.
        tile.slots.Add(Slot(node, 14, 72, 292, 224, 64, Palette.Chalk));
        tile.slots[0].dimsWhenLocked = true;
        tile.collectedLabel = node.Label("daily_rewards_collected", Styles.Label.Sized(42).Centred(), 14, 315, 292, colour: Palette.SecondText).Node;
        tile.loadingPanel = node.Loading(110);
        return tile;
    }

    static UIDailyMultipleRewardItems LastDay(Node node)
    {
        var tile = Tile<UIDailyMultipleRewardItems>(node);
        var heading = node.At(26, 26, 964, 60, "Heading");
        heading.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (40, new(0, 0.5f)));
        var tag = heading.Plate(new Plate(Palette.Yellow.Neutral, 14), 0, 0, 126, 60, "Tag");
        tag.Add<HorizontalGroup>(group => (group.Padding, group.Alignment) = (new Margins(20, 0, 20, 0), new(0.5f)));
        tag.Add<LayoutElement>().PreferredHeight = 60;
        tile.tfDay = tag.Fill(name: "Text").Write("", Styles.Heading.Sized(46), Palette.Rgb(0x3A2200)).Taking("$");
        heading.Fill(name: "Text").Write("daily_rewards_last_day", Styles.Title.Sized(54), Palette.Yellow.Lighter);
        // The slots start at 26, 355 and 684; the last ends at 990, which leaves the same margin
        // of 26 on the right.
        for (var i = 0; i < 3; i++)
            tile.slots.Add(Slot(node, 26 + i * 329, 100, 306, 172, 60, Palette.Yellow.Lighter));
        tile.loadingPanel = node.Loading(110);
        return tile;
    }

    static T Tile<T>(Node node) where T : UIDailyRewardTile, new()
    {
        var tile = node.Add<T>();
        // A plain frame to begin with; ShowFrame replaces it once the state is known.
        tile.frame = node.Fill(name: "Frame").Show(Plate.Slab);
        tile.claimButton = node.Clickable(shrinks: false);
        tile.motion = node.Add<ClipPlayer>();
        return tile;
    }

    static UIRewardsContainer Slot(Node tile, float x, float y, float width, float height, float amountSize, SkiaSharp.SKColor ink)
    {
        var node = tile.Plate(new Well(24), x, y, width, height, "Prize");
        var slot = node.Add<UIRewardsContainer>();
        slot.rewardIcon = node.Fill(name: "Picture").Show(null);
        slot.rewardIcon.KeepAspect = true;
        // Sits below the well, outside its height, so a tile needs room under the slot.
        slot.tfQuantity = node.Label("", Styles.Heading.Sized(amountSize).Centred(), 0, height + 8, width, colour: ink);
        // Placed from the bottom right corner: 84 wide at width - 94 leaves 10 to the right, and
        // height - 90 leaves 6 below.
        slot.checkIcon = node.Plate(new Plate(Palette.Green.Neutral, 42) { Border = new(5, Palette.Chalk) }, width - 94, height - 90, 84, 84, "Check");
        slot.checkIcon.Icon("check", Palette.InkOnGreen, 21, 21, 42);
        slot.checkIcon.Add<Group>();
        // The tile looks this player up on the check mark to stamp it after a claim.
        slot.checkIcon.Add<ClipPlayer>();
        return slot;
    }
}
