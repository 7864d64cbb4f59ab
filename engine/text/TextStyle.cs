namespace Gridora.Engine;

public enum TextAlign { Left, Center, Right }

public enum TextPlace { Top, Middle, Bottom }

/// <summary>The style of a text, apart from its colours. Lengths are canvas units; those in em are relative to the font size.</summary>
public readonly record struct TextStyle()
{
    public string Family { get; init; } = "";
    public int Weight { get; init; } = 600;
    public float Size { get; init; } = 36;
    public bool Bold { get; init; }
    public bool Italic { get; init; }
    public bool UpperCase { get; init; }

    /// <summary>Tabular (equal-width) digits, so that a changing number doesn't jitter.</summary>
    public bool Tabular { get; init; }

    /// <summary>Extra space after each letter, in em.</summary>
    public float Tracking { get; init; }

    /// <summary>The distance between baselines, in em.</summary>
    public float LineHeight { get; init; } = 1.24f;

    public TextAlign Align { get; init; }
    public TextPlace Place { get; init; }
    public bool Wrap { get; init; } = true;

    /// <summary>
    /// If above 0, a text that overflows its box shrinks to the largest whole size between this and <see cref="Size"/> that fits.
    /// </summary>
    public float MinSize { get; init; }

    /// <summary>Whether a text that still overflows is truncated with an ellipsis.</summary>
    public bool Ellipsis { get; init; }

    /// <summary>Whether rich-text tags are parsed. Otherwise they are shown literally.</summary>
    public bool Tags { get; init; } = true;

    /// <summary>A copy of this style in which overflowing text shrinks to 80 % and is then truncated.</summary>
    public TextStyle Fitted() => this with { MinSize = Size * 0.8f, Ellipsis = true };
}
