using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>How the page behind a popup is blurred.</summary>
[Data]
public sealed record BlurData
{
    public enum BlurMode { None, Fast, Medium, Detail }

    /// <summary>The blur of one pass at intensity 1, in canvas units.</summary>
    const float UnitRadius = 17;

    /// <summary>Drawn over the blurred page.</summary>
    public SKColor Color { get; init; } = Palette.Night.Fade(0.55f);

    /// <summary>A quality label only: the other settings decide the picture.</summary>
    public BlurMode Mode { get; init; } = BlurMode.Medium;

    /// <summary>From 0 to 4.</summary>
    public float Intensity { get; init; } = 0.675f;

    /// <summary>The snapshot is this many times smaller than the screen.</summary>
    public int Desampling { get; init; } = 8;

    /// <summary>The blur is computed on a picture this many times smaller than the screen. Lower values are slow without a GPU.</summary>
    public int Reduction { get; init; } = 8;

    /// <summary>Used whenever the snapshot is scaled.</summary>
    public SKFilterMode Filter { get; init; } = SKFilterMode.Linear;

    public int Iterations { get; init; } = 3;

    /// <summary>0 or less shows the backdrop at once.</summary>
    public float FadeInSeconds { get; init; } = 0.22f;

    /// <summary>Repeated Gaussian passes equal a single wider one.</summary>
    internal ScreenCopy.Options CopyOptions => new(Shrink(Desampling))
    {
        Blur = Math.Clamp(Intensity, 0, 4) * UnitRadius * MathF.Sqrt(Math.Max(1, Iterations)),
        BlurSize = Shrink(Reduction),
        Filter = Filter,
    };

    static SKSizeI Shrink(int rate) => new((int)Screen.Size.X / Math.Max(1, rate), (int)Screen.Size.Y / Math.Max(1, rate));
}
