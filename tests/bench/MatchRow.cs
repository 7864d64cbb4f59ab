/*
 * Supplies the match data and the list row that shows it. The template's callback builds a row's
 * nodes and keeps its three labels in the item, and Setup later changes only their texts. Matches
 * derives each score from the index, so 123 becomes "1 - 23", and every third match, from index 0
 * on, has the other away team.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Bench;

sealed class Match(string home, string away, string score) : ListItemData
{
    public readonly string Home = home, Away = away, Score = score;
}

/// <summary>A compact match row; twelve of them fill a page.</summary>
sealed class MatchRow : UIBaseItem
{
    public const float Height = 122, Gap = 10;

    /// <summary>
    /// Static fields are initialised in textual order, so the crests and the plate exist before the
    /// template whose callback reads them.
    /// </summary>
    public static readonly Crest Herons = new(CrestPattern.Chevron, SKColor.Parse("#14A3C7"), Palette.Chalk, "H");
    public static readonly Crest Anvils = new(CrestPattern.Quarters, SKColor.Parse("#7A2E24"), SKColor.Parse("#FFB23E"), "A");
    public static readonly TeamPlate Plate = new(TeamPlate.Own, TeamPlate.Other) { Corners = 24 };

    public static readonly Template Template = ListParts.Row<MatchRow>("Match row", Height, (row, item) =>
    {
        row.Fill(name: "Plate").Show(Plate);
        row.Picture(Herons, 24, 12, 84, 98);
        row.Picture(Anvils, 908, 12, 84, 98);
        item.home = row.Label("", Styles.Label.Sized(46), 126, 38, 240).Shadow(SKColor.Parse("#80041A4A"));
        item.score = row.Label("", Styles.Clock.Centred(), 358, 22, 300);
        item.away = row.Label("", Styles.Label.Sized(46).AtRight(), 650, 38, 240).Shadow(SKColor.Parse("#804A0912"));
    });

    /// <summary>
    /// Null until the template's callback has run, which therefore has to come before Setup.
    /// </summary>
    public LocalizedRichText home = null!, away = null!, score = null!;

    public override void Setup(IListItemData item, int index)
    {
        // The list may hold only Match items, as another type makes this cast throw.
        var match = (Match)item;
        (home.Text, away.Text, score.Text) = (match.Home, match.Away, match.Score);
    }

    /// <summary>All scores differ, so that each new row has to lay out a new text.</summary>
    public static Match[] Matches(int count) =>
        [.. Enumerable.Range(0, count).Select(i => new Match("HERONS", i % 3 == 0 ? "OTTERS" : "ANVILS", $"{i / 100} - {i % 100}"))];
}
