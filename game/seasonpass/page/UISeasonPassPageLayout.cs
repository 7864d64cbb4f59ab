/*
 * Builds the node tree of the season page and hands its parts to the page's public fields. Build
 * puts down the ground and stadium first, then the header, list and offer, and last the input
 * blocker and the two celebrations, so that later nodes lie over earlier ones. Texts and pictures
 * that depend on the season start empty, and the page fills them in when it is shown.
 */
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.SeasonPass;

sealed class UISeasonPassPageLayout : ScreenLayout<UISeasonPassPage>
{
    const float StadiumBottom = UIHeaderLayout.Height + SeasonBundles.StadiumHeight;
    /// <summary>
    /// Each copy is 1086 wide but placed every 1080, so neighbours share 6.
    /// </summary>
    const float StadiumOverlap = 6;
    const float LineWidth = 6;
    /// <summary>
    /// Used for the offer and for the space left under the list. The page later sets that space to
    /// 0 for a pass owner.
    /// </summary>
    const float IncentiveHeight = 232;

    protected override void Build(Node root, UISeasonPassPage page)
    {
        page.ground = root.Fill(name: "Ground").Show(new PageGround());
        // Five copies, centred from -2160 to 2160, cover a width of 5406.
        var stands = root.Across(UIHeaderLayout.Height, SeasonBundles.StadiumHeight, "Stands");
        // The picture is symmetrical, so its copies join without a seam. They overlap, because their last pixels can be half transparent.
        for (var i = -2; i <= 2; i++)
            page.seasonBg.Add(stands.Middle(1080 + StadiumOverlap, SeasonBundles.StadiumHeight, i * 1080).Show(null));
        root.Across(StadiumBottom, LineWidth, "Line").Show(new Plain(Palette.Chalk));

        var column = root.Column();
        Header(column, page);
        List(page.scrollerArea = column.Fill(0, StadiumBottom + LineWidth, 0, IncentiveHeight, "Ranks"), page);
        Incentive(page.incentiveSection = root.AcrossBottom(0, IncentiveHeight, "Incentive"), page);
        // Lies over the list, the offer and the header buttons, so an active blocker also stops
        // the back button. The celebrations come after it and are drawn on top.
        page.inputBlocker = root.Fill(name: "Blocker");
        // Catches touches without drawing anything.
        page.inputBlocker.Add<NonDrawingGraphic>();
        page.rankUnlockAnim = UISeasonPassAnimEvent.BuildRankUnlock(root);
        page.passUnlockAnim = UISeasonPassAnimEvent.BuildGoldUnlock(root);
    }

    static void Header(Node column, UISeasonPassPage page)
    {
        page.seasonTitle = column.Picture(null, 40, 250, 1000, 270, "Title art");
        page.seasonTitleText = column.Label("", Styles.Hero.Sized(140).Centred(), 56, 299, 968, name: "Title").Shadow(Palette.Night.Fade(0.7f), 8);
        page.seasonLowerBannerText = column.Label("", Styles.Line.Centred() with { Weight = 700 }, 32, 450, 1016).Shadow(Palette.Night);
        // The buttons have a node of their own so that right-to-left languages mirror them without
        // moving the title.
        var buttons = column.Fill(name: "Buttons");
        buttons.Add<RightToLeftMirror>();
        page.backButton = buttons.BackButton(32, 176);
        page.infoButton = buttons.IconButton(ButtonKind.Quiet, "info", 952, 176);

        var tags = column.At(140, 196, 800, 56, "Tags");
        tags.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (16, new(0.5f)));
        tags.Add<RightToLeftMirror>();
        var style = Styles.Label.Sized(42) with { Tracking = 0 };
        // The page replaces the $ in this text with the season's id.
        page.seasonName = Tag(tags, Palette.Yellow.Neutral).Fill(name: "Text").Write("season_number", style, Palette.InkOnYellow).Taking("$");
        var clock = Tag(tags, Palette.Night.Fade(0.8f));
        // Both icons share one place in the tag. ShowCountdown activates one and hides the other.
        page.seasonTimerIcon = clock.Icon("clock", Palette.Chalk, 0, 0, 34).Node;
        page.seasonTimerNotification = clock.Icon("notifications", Palette.Yellow.Light, 0, 0, 34).Node;
        page.seasonTimerExpire = clock.Fill(name: "Caption").Write("", style, Palette.Yellow.Light);
        page.timer = clock.Fill(name: "Time").Write("", style);
    }

    static Node Tag(Node line, SKColor colour)
    {
        // The width of 100 is only a start, as the group arranges the contents with 16 of padding
        // at each side.
        var tag = line.Plate(new Tag(colour), 0, 0, 100, 56, "Tag");
        tag.Add<HorizontalGroup>(group => (group.Padding, group.Spacing, group.Alignment) = (new Margins(16, 0, 16, 0), 10, new(0.5f)));
        tag.Add<LayoutElement>().PreferredHeight = 56;
        return tag;
    }

    static void List(Node area, UISeasonPassPage page)
    {
        // The last margin leaves room under the lowest rank, whose bar is extended.
        page.listAdapter = area.Fill(name: "List").List<SeasonPassListAdapter>(0, new Margins(0, 24, 0, SeasonRowLayout.Extension));
        page.listAdapter.Rows<SeasonPassData>(SeasonRowLayout.Template);

        // The points tag lies outside the rows, so it can follow any of them. The mask cuts it off
        // at the edges of the list area.
        var overlay = area.Fill(name: "Overlay");
        overlay.Add<Mask>();
        var tag = overlay.Middle(SeasonRowLayout.TrackWidth, 72, name: "Points");
        var text = tag.Plate(Thresholds.Own with { Shadow = default }, 0, 6, SeasonRowLayout.TrackWidth, 58).Fill().Write("", Styles.Heading.Sized(46).Centred(), Palette.Ink);
        tag.Picture(new Ball(0), 53, -24, 56, 35);
        page.seasonPointTag = tag.Add<SeasonPointsTag>(points => points.text = text);
    }

    static void Incentive(Node section, UISeasonPassPage page)
    {
        section.Show(new Plate(new Ramp(Palette.Rgb(0xFFE08A), Palette.Rgb(0xF6B021), 0.55f, Palette.Rgb(0xE29511)), 0) { TopLine = new(LineWidth, Palette.Chalk) }).TakesHits = true;
        var column = section.Column();
        column.Add<RightToLeftMirror>();
        page.incentiveBadgeBg = column.Picture(new Glow(SKColors.White), 4, 4, 228, "Badge");
        var ticket = column.At(28, 28, 184, 184, "Pulse").Playing(Motions.Claimable);
        SeasonParts.Ticket(ticket, 0, 0, 184);
        // The page keeps the player of this pulse so that it can turn it off at expiry.
        page.incentiveSectionAnim = ticket.Get<ClipPlayer>()!;
        column.Label("season_gold_pass", Styles.Title, 232, 30, 500, colour: Palette.InkOnYellow);
        page.incentiveDescription = column.Label("season_incentive", Styles.Body.Sized(34) with { Weight = 700 }, 234, 118, 490, 92, Palette.InkOnYellow);
        page.buyButton = column.Button(ButtonKind.Ok, "season_unlock", 754, 58, 290, 112);
    }
}
