using System.Globalization;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Home;

/// <summary>
/// A match card on the home page: a heading, the two teams with the score or start time between them, and below that either the
/// current play or details of the match. The player's team is blue on either side.
/// </summary>
public sealed class MatchCard : Component
{
    /// <summary>Includes the extra space that the frame needs before the next card.</summary>
    public const float LiveHeight = 468 + FrameMargin;
    public const float Height = 404;

    const float FrameMargin = 10;

    static readonly SKColor ownShadow = SKColor.Parse("#80041A4A"), otherShadow = SKColor.Parse("#804A0912");

    static readonly Clip scoreChanges = Clip.Of("score changes", 0.45f).Scale("", 1.35f, 1, Ease.OutCubic).EndWhenDisabled();

    /// <summary>Shows the kind of competition.</summary>
    public Image icon = null!;

    /// <summary>Covers the whole heading.</summary>
    public UIButtonWrapper info = null!;

    /// <summary>The league or division; <see cref="day"/> follows it with the match day.</summary>
    public LocalizedRichText title = null!;
    public LocalizedRichText day = null!;

    /// <summary>The date at the right of the heading. Null on a live card, which shows a live tag instead.</summary>
    public LocalizedShortDate? when;

    public Image teams = null!;
    public Image leftCrest = null!;
    public Image rightCrest = null!;
    public LocalizedRichText leftName = null!;
    public LocalizedRichText rightName = null!;
    public UIButtonWrapper leftClub = null!;
    public UIButtonWrapper rightClub = null!;

    /// <summary>The score, or the start time while there is no score.</summary>
    public LocalizedRichText centre = null!;

    /// <summary>Says that <see cref="centre"/> is a time of day. Null on a live card.</summary>
    public Node? hourCaption;

    /// <summary>The bar that shows each team's share of the plays. Only on a live card.</summary>
    public Image? share;
    public LocalizedRichText? play;
    public LocalizedRichText? clock;

    public LocalizedRichText note = null!;

    public UIButtonWrapper button = null!;

    /// <summary>Replaces the score while the match cannot be played yet. Null on a live card.</summary>
    public Image? locked;

    /// <summary>The frame that marks the next match to start. Null on a live card.</summary>
    public Node? nextUp;

    /// <summary>Builds the card of a match in progress.</summary>
    public static MatchCard Live(Node row)
    {
        row.Fill(bottom: FrameMargin, name: "Glow").Playing(Motions.Live).Show(Plate.Live);
        row.Fill(bottom: FrameMargin, name: "Ground").Show(Plate.Live with { Glow = default });
        return row.Add<MatchCard>(card =>
        {
            card.Head(row);
            row.Tag(Tag.Live, "match_live", 892, 13, Palette.InkOnOrange).Node.Parent!.GrowLeft();
            card.Teams(row, TeamPlate.LiveLip);
            card.share = row.Picture(new ShareBar(0.5f) { Parts = 11 }, 29, 296, 959, 34, "Share");
            card.play = row.Label("", Styles.Heading, 30, 352, 560).Taking("$");
            var line = row.At(30, 402, 600, 44, "Clock");
            line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (8, new(0, 0.5f)));
            card.clock = line.Fill(name: "Clock").Write("", Styles.Line with { Weight = 800, Tabular = true });
            card.note = line.Fill(name: "Note").Write("", Styles.Line.Sized(34), Palette.SecondText);
            card.button = row.Button(ButtonKind.Go, "menu_play", 658, 350, 330, 92, "play").CoversRow(row);
        });
    }

    /// <summary>Builds the card of an upcoming or finished match.</summary>
    public static MatchCard Still(Node row)
    {
        row.Fill(name: "Ground").Show(Plate.Slab);
        return row.Add<MatchCard>(card =>
        {
            card.Head(row);
            var line = row.At(592, 12, 400, 48, "When");
            line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (12, new(1, 0.5f)));
            line.Icon("clock", Palette.SecondText, 0, 0, 32);
            card.when = line.Fill(name: "Text").Write("", Styles.Line, Palette.SecondText).Node.Add<LocalizedShortDate>();
            card.Teams(row, default);
            card.hourCaption = card.teams.Node.Label("match_kickoff_at", Styles.Small.Centred(), 398, 22, 220, colour: Palette.SecondText).Node;
            card.note = row.Label("", Styles.Heading with { Tabular = true }, 30, 308, 680).Taking("$");
            card.button = row.Button(ButtonKind.Quiet, "menu_plays", 738, 292, 250, 84).CoversRow(row);
            card.locked = row.Icon("lock", Palette.SecondText, 468, 130, 80);
            card.locked.Node.SetActive(false);
            card.nextUp = row.Fill(name: "Next up").Show(new Plate(default, 32) { Border = new(5, Palette.Yellow.Light) }).Node;
            card.nextUp.SetActive(false);
        });
    }

    /// <summary>Colours the two sides according to where the player's team is.</summary>
    public void ShowOwnSide(bool isRight)
    {
        var plate = (TeamPlate)teams.Sprite!.Picture;
        teams.Sprite = isRight ? plate with { Left = TeamPlate.Other, Right = TeamPlate.Own } : plate with { Left = TeamPlate.Own, Right = TeamPlate.Other };
        leftName.GetTMP().ShadowColor = isRight ? otherShadow : ownShadow;
        rightName.GetTMP().ShadowColor = isRight ? ownShadow : otherShadow;
    }

    /// <summary>With <paramref name="animated"/>, a score that differs from the shown one pulses.</summary>
    public void ShowScore(uint left, uint right, bool animated = false)
    {
        var score = string.Create(CultureInfo.CurrentCulture, $"{left} <color=#FFF8E980>-</color> {right}");
        if (animated && score != centre.Text)
            centre.Get<ClipPlayer>()!.Play();
        centre.Text = score;
        var text = centre.GetTMP();
        text.Style = text.Style.Sized(92).Fitted();
    }

    public void ShowWinner(Winner winner) => teams.Sprite = (TeamPlate)teams.Sprite!.Picture with { Winner = winner };

    /// <summary>Shows the match's start time.</summary>
    public void ShowHour(string hour)
    {
        centre.Text = hour;
        var text = centre.GetTMP();
        text.Style = text.Style.Sized(64).Fitted();
    }

    void Head(Node row)
    {
        info = row.At(0, 0, 580, 72, "Info").Clickable(shrinks: false);
        icon = row.Icon("league", Palette.Yellow.Light, 29, 16, 38);
        var line = row.At(82, 12, 640, 48, "Heading");
        line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (14, new(0, 0.5f)));
        title = line.Fill(name: "Title").Write("", Styles.Heading.Sized(42)).Taking("$");
        day = line.Fill(name: "Day").Write("", Styles.Heading.Sized(42), Palette.SecondText).Taking("$");
    }

    void Teams(Node row, Line lip)
    {
        teams = row.Picture(new TeamPlate(TeamPlate.Own, TeamPlate.Other) { Lip = lip }, 0, 72, 1016, 196, "Teams");
        var plate = teams.Node;
        RightToLeftMirror.Exclude(plate);
        var name = Styles.Label.Sized(46) with { Tracking = 0, Wrap = true, LineHeight = 0.98f };
        leftCrest = plate.Picture(null, 26, 21, 134, 157, "Left crest");
        rightCrest = plate.Picture(null, 856, 21, 134, 157, "Right crest");
        leftClub = plate.At(0, 0, 380, 196, "Left club").Clickable(shrinks: false);
        rightClub = plate.At(636, 0, 380, 196, "Right club").Clickable(shrinks: false);
        leftName = plate.Label("", name, 175, 44, 176, 110).ShrinkingTo(28).Shadow(ownShadow);
        rightName = plate.Label("", name.AtRight(), 665, 44, 176, 110).ShrinkingTo(28).Shadow(otherShadow);
        centre = plate.Label("", Styles.Clock.Centred(), 378, 50, 260, 96);
        centre.Node.Add<ClipPlayer>().Clip = scoreChanges;
    }
}
