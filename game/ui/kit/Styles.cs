using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>The game's text styles. Screens use one of these, changing at most its size or alignment.</summary>
public static class Styles
{
    /// <summary>Season titles, "TRIPLE!".</summary>
    public static readonly TextStyle Hero = Display(150) with { Italic = true };

    /// <summary>Titles of pages and popups, outcomes of plays.</summary>
    public static readonly TextStyle Title = Display(84) with { Italic = true };

    public static readonly TextStyle Score = Display(104);

    public static readonly TextStyle Clock = Display(78);

    /// <summary>Titles of rows and cards.</summary>
    public static readonly TextStyle Heading = Display(50);

    public static readonly TextStyle Button = Display(50) with { Tracking = 0.015f, Align = TextAlign.Center };

    /// <summary>Tags, captions of tabs, names of teams.</summary>
    public static readonly TextStyle Label = Display(36) with { Tracking = 0.03f };

    /// <summary>One line of ordinary text.</summary>
    public static readonly TextStyle Line = new() { Family = "Sofia Sans Semi Condensed", Size = 36, Wrap = false, Place = TextPlace.Middle };

    /// <summary>Wrapping multi-line text.</summary>
    public static readonly TextStyle Body = Line with { Wrap = true, Place = TextPlace.Top };

    /// <summary>Times and column headers. Never use it below size 28.</summary>
    public static readonly TextStyle Small = Line with { Weight = 700, Size = 30 };

    public static TextStyle Sized(this TextStyle style, float size) => style with { Size = size };

    public static TextStyle Centred(this TextStyle style) => style with { Align = TextAlign.Center };

    public static TextStyle AtRight(this TextStyle style) => style with { Align = TextAlign.Right };

    static TextStyle Display(float size) => new()
    {
        Family = "Sofia Sans Extra Condensed",
        Weight = 900,
        Size = size,
        UpperCase = true,
        // Many of these texts are changing numbers, so digits get equal widths.
        Tabular = true,
        Wrap = false,
        LineHeight = 1,
        Place = TextPlace.Middle,
    };
}
