using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A progress bar's fill and yard ticks. Draw a <see cref="Well"/> behind it in the same rectangle.</summary>
public sealed record ProgressBar(float Share, Ramp Fill) : Picture
{
    /// <summary>The inset of the fill, as a fraction of the height.</summary>
    const float frame = .135f;

    public static readonly Ramp Experience = ButtonStyle.Of(ButtonKind.Ok).Face;
    public static readonly Ramp Season = Palette.GoldButton;

    /// <summary>The number of segments between ticks. Use fewer for short bars.</summary>
    public int Parts { get; init; } = 10;

    public override bool Keep => false;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var inner = SKRect.Inflate(SKRect.Create(size), -size.Height * frame, -size.Height * frame);
        var filled = inner.Width * Math.Clamp(Share, 0, 1);
        if (filled > 0)
        {
            using var bar = Recipes.Shape(SKRect.Create(inner.Left, inner.Top, filled, inner.Height), Math.Min(filled, inner.Height) / 2);
            canvas.Fill(bar, Fill);
            canvas.EdgeLine(bar, 3, Palette.Chalk.Fade(.75f));
        }
        using var tick = Recipes.Paint(Palette.Rgb(0x123038).Fade(.5f));
        for (var i = 1; i < Parts; i++)
        {
            var length = inner.Height * (i * 2 == Parts ? .56f : .34f);
            canvas.DrawRect(inner.Left + inner.Width * i / Parts - .5f, inner.Top, 3, length, tick);
        }
    }
}
