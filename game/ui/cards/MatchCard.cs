using System.Globalization;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>
/// A match as a card of the home page: a heading, the two teams with their score or the hour between them, and below that
/// either the play under way or who takes part. The own team stands on the left.
/// </summary>
public sealed class MatchCard : Component
{
    /// <summary>With the room that its frame takes from the next card.</summary>
    public const float LiveHeight = 468 + FrameRoom;
    public const float Height = 404;

    const float FrameRoom = 10;

    static readonly SKColor ownShadow = SKColor.Parse("#80041A4A"), otherShadow = SKColor.Parse("#804A0912");

    /// <summary>The league or division, and behind it the match day.</summary>
    public LocalizedRichText title = null!;
    public LocalizedRichText day = null!;

    /// <summary>At the right of the heading: when it is. A live card says that it is live.</summary>
    public LocalizedRichText? when;

    public Image ownCrest = null!;
    public Image otherCrest = null!;
    public LocalizedRichText ownName = null!;
    public LocalizedRichText otherName = null!;

    /// <summary>The score, or the hour when nothing is scored yet.</summary>
    public LocalizedRichText centre = null!;

    /// <summary>How the plays are shared, on a live card.</summary>
    public Image? share;
    public LocalizedRichText? play;
    public LocalizedRichText? clock;

    /// <summary>Players of the own team who take part, and how many they are.</summary>
    public List<Image> players = [];
    public LocalizedRichText? note;

    public UIButtonWrapper button = null!;

    /// <summary>A match that is being played.</summary>
    public static MatchCard Live(Node row)
    {
        row.Fill(bottom: FrameRoom, name: "Glow").Playing(Motions.Live).Show(Plate.Live);
        row.Fill(bottom: FrameRoom, name: "Ground").Show(Plate.Live with { Glow = default });
        return row.Add<MatchCard>(card =>
        {
            card.Head(row);
            row.Tag(Tag.Live, "match_live", 892, 13, Palette.InkOnOrange).Node.Parent!.GrowLeft();
            card.Teams(row, TeamPlate.LiveLip);
            card.share = row.Picture(new ShareBar(0.5f) { Parts = 11 }, 29, 296, 959, 34, "Share");
            card.play = row.Label("", Styles.Heading, 30, 352, 560);
            var line = row.At(30, 402, 600, 44, "Clock");
            line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (12, new(0, 0.5f)));
            card.clock = line.Fill(name: "Clock").Write("", Styles.Line with { Weight = 800, Tabular = true });
            card.note = line.Fill(name: "Note").Write("", Styles.Line.Sized(34), Palette.SecondText);
            card.button = row.Button(ButtonKind.Go, "menu_play", 658, 350, 330, 92, "play");
        });
    }

    /// <summary>A match to come, or one that is over.</summary>
    public static MatchCard Still(Node row)
    {
        row.Fill(name: "Ground").Show(Plate.Slab);
        return row.Add<MatchCard>(card =>
        {
            card.Head(row);
            var line = row.At(592, 12, 400, 48, "When");
            line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (12, new(1, 0.5f)));
            line.Icon("clock", Palette.SecondText, 0, 0, 32);
            card.when = line.Fill(name: "Text").Write("", Styles.Line, Palette.SecondText);
            card.Teams(row, default);
            for (var i = 0; i < 3; i++)
                card.players.Add(row.Picture(null, 30 + i * 44, 304, 60, "Player"));
            card.note = row.Label("", Styles.Line.Sized(34), 190, 317, 520, colour: Palette.SecondText);
            card.button = row.Button(ButtonKind.Quiet, "menu_plays", 738, 292, 250, 84);
        });
    }

    /// <summary>Shows the points of both teams, the own ones first.</summary>
    public void ShowScore(uint own, uint other)
    {
        centre.Text = string.Create(CultureInfo.CurrentCulture, $"{own} <color=#97BAC1>-</color> {other}");
        var text = centre.GetTMP();
        text.Style = text.Style.Sized(92).Fitted();
    }

    /// <summary>Shows the hour at which the match begins.</summary>
    public void ShowHour(string hour)
    {
        centre.Text = hour;
        var text = centre.GetTMP();
        text.Style = text.Style.Sized(Styles.Clock.Size).Fitted();
    }

    void Head(Node row)
    {
        row.Icon("league", Palette.Yellow.Light, 29, 16, 38);
        var line = row.At(82, 12, 640, 48, "Heading");
        line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (14, new(0, 0.5f)));
        title = line.Fill(name: "Title").Write("", Styles.Heading.Sized(42));
        day = line.Fill(name: "Day").Write("", Styles.Heading.Sized(42), Palette.SecondText);
    }

    void Teams(Node row, Line lip)
    {
        var plate = row.Plate(new TeamPlate(TeamPlate.Own, TeamPlate.Other) { Lip = lip }, 0, 72, 1016, 196, "Teams");
        ReadingSides.Keep(plate);
        var name = Styles.Label.Sized(46) with { Tracking = 0, Wrap = true, LineHeight = 0.98f };
        ownCrest = plate.Picture(null, 26, 21, 134, 157, "Own crest");
        otherCrest = plate.Picture(null, 856, 21, 134, 157, "Other crest");
        ownName = plate.Label("", name, 175, 44, 186, 110).Shadow(ownShadow);
        otherName = plate.Label("", name.AtRight(), 655, 44, 186, 110).Shadow(otherShadow);
        centre = plate.Label("", Styles.Clock.Centred(), 378, 50, 260, 96);
    }
}
