using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>How the page behind a popup is blurred.</summary>
[Data]
public sealed record BlurData
{
    /// <summary>The blur of one pass at intensity 1, in canvas units.</summary>
    const float UnitRadius = 17;

    /// <summary>Drawn over the blurred page.</summary>
    public SKColor Color { get; init; } = Palette.Night.Fade(0.55f);

    /// <summary>From 0 to 4.</summary>
    public float Intensity { get; init; } = 0.675f;

    /// <summary>The snapshot is this many times smaller than the screen.</summary>
    public int Desampling { get; init; } = 8;

    public int Iterations { get; init; } = 3;

    /// <summary>0 or less shows the backdrop at once.</summary>
    public float FadeInSeconds { get; init; } = 0.22f;

    /// <summary>Repeated Gaussian passes equal a single wider one.</summary>
    internal float Radius => Math.Clamp(Intensity, 0, 4) * UnitRadius * MathF.Sqrt(Math.Max(1, Iterations));

    internal SKSizeI Size => new((int)Screen.Size.X / Math.Max(1, Desampling), (int)Screen.Size.Y / Math.Max(1, Desampling));
}
