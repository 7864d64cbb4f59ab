using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A two-line logo with gradient fills, used for the game's name and for offer titles.</summary>
public sealed record Wordmark(string First, string Second) : Picture
{
    const float leading = .77f, capitals = .655f;

    static readonly SKColor edge = Palette.Rgb(0x7A2C05);
    static readonly Ramp light = new(SKColors.White, Palette.Rgb(0xFFC94A)), leather = new(Palette.Rgb(0xFFD98A), Palette.Rgb(0xF4701C));

    public float FirstSize { get; init; } = 300;
    public float SecondSize { get; init; } = 330;
    public float Edge { get; init; } = 34;
    public float Drop { get; init; } = 14;

    /// <summary>Extra space between the lines.</summary>
    public float Gap { get; init; }

    // Accents and Arabic dots reach above the capitals and below the baseline.
    public override Margins Bleed => new(Edge, Edge + FirstSize * .4f, Edge, Edge + Drop + SecondSize * .3f);
    public override SKSize OwnSize => new(1016, FirstSize * capitals + SecondSize * leading);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var baseline = FirstSize * capitals;
        using var first = Placed(First, FirstSize, size.Width, baseline);
        using var second = Placed(Second, SecondSize, size.Width, baseline + Gap + SecondSize * leading);
        DrawLine(canvas, first, light, FirstSize, baseline, .35f, 1.6f);
        DrawLine(canvas, second, leather, SecondSize, baseline + Gap + SecondSize * leading, .2f, 1);
    }

    /// <summary>The gradient runs between two fractions of the letter height.</summary>
    void DrawLine(SKCanvas canvas, SKPath line, Ramp face, float size, float baseline, float from, float to)
    {
        var height = size * capitals;
        var over = new SKRect(0, baseline - height * (1 - from), 1, baseline - height * (1 - to));
        OutlinedText.Draw(canvas, line, face, over, Edge, edge, Palette.Night, Drop);
    }

    static SKPath Placed(string text, float height, float width, float baseline)
    {
        var line = Lettering.Line(text, height, true, out var length);
        line.Transform(SKMatrix.CreateTranslation((width - length) / 2, baseline));
        return line;
    }
}
