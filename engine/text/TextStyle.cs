namespace Gridora.Engine;

public enum TextAlign { Left, Center, Right }

public enum TextPlace { Top, Middle, Bottom }

/// <summary>How a text is set, apart from its colours. Lengths are canvas units, those in em are shares of the size.</summary>
public readonly record struct TextStyle()
{
    public string Family { get; init; } = "";
    public int Weight { get; init; } = 600;
    public float Size { get; init; } = 36;
    public bool Bold { get; init; }
    public bool Italic { get; init; }
    public bool UpperCase { get; init; }

    /// <summary>All digits equally wide, so that a changing number doesn't shake.</summary>
    public bool Tabular { get; init; }

    /// <summary>Room added behind each letter, in em.</summary>
    public float Tracking { get; init; }

    /// <summary>From line to line, in em.</summary>
    public float LineHeight { get; init; } = 1.24f;

    public TextAlign Align { get; init; }
    public TextPlace Place { get; init; }
    public bool Wrap { get; init; } = true;

    /// <summary>Above 0, a text too large for its box takes the largest whole size from here to <see cref="Size"/> that fits.</summary>
    public float MinSize { get; init; }

    /// <summary>Whether a text still too large is cut and ends with an ellipsis.</summary>
    public bool Ellipsis { get; init; }

    /// <summary>Whether tags are obeyed. Otherwise they are shown.</summary>
    public bool Tags { get; init; } = true;

    /// <summary>The same, but too long a text first shrinks to 80 % and is then cut.</summary>
    public TextStyle Fitted() => this with { MinSize = Size * 0.8f, Ellipsis = true };
}
