using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Backgrounds for list rows and their rank boxes.</summary>
public static class Rows
{
    public static readonly Plate Odd = new(SKColors.White.Fade(.09f), 22);
    public static readonly Plate Even = new(SKColors.White.Fade(.045f), 22);

    /// <summary>The player's own row, 12 units wider on each side than the others.</summary>
    public static readonly Plate Own = Plate.Chalk with { Shadow = new(12, 8, .4f) };

    public static readonly Plate Rank = new(Palette.Night.Fade(.4f), 16);
    public static readonly Plate RankUp = new(Palette.Green.Neutral, 16);
    public static readonly Plate RankDown = new(Palette.Red.Dark, 16);
    public static readonly Plate RankOwn = new(Palette.Yellow.Neutral, 16);

    public static readonly Plate First = Medal(0xFFE08A, 0xF5A800);
    public static readonly Plate Second = Medal(0xF4F9F9, 0xA9BDC2);
    public static readonly Plate Third = Medal(0xF3B783, 0xB8662A);

    /// <summary>The rank box of a leaderboard, with medals for the first three places.</summary>
    public static Plate ForPlace(long place, bool isOwn) => place switch { 1 => First, 2 => Second, 3 => Third, _ => isOwn ? RankOwn : Rank };

    static Plate Medal(uint light, uint dark) => new(new(Palette.Rgb(light), Palette.Rgb(dark)), 16) { TopLine = Line.White(3, .5f) };
}
