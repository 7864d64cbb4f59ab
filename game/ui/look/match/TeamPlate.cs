using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Which half of a plate belongs to the winner.</summary>
public enum Winner
{
    None,
    Left,
    Right
}

/// <summary>
/// Two team panels with a slanted dark centre, for match rows and scoreboards. The gradients run from the outer edges inwards.
/// </summary>
public sealed record TeamPlate(Ramp Left, Ramp Right) : Picture
{
    /// <summary>The horizontal offset of the slanted edges over the plate's height.</summary>
    const float slant = 36;

    public static readonly Ramp Own = new(Palette.Rgb(0x3B93F7), Palette.Rgb(0x1766D6), .3f, Palette.Rgb(0x0F47A2));
    public static readonly Ramp Other = new(Palette.Rgb(0xEE5B4F), Palette.Rgb(0xC42F28), .3f, Palette.Rgb(0x8E1B18));
    public static readonly Ramp Training = new(Palette.Rgb(0x149882), Palette.Rgb(0x0E7C6A), .18f, Palette.Rgb(0x084E44));

    static readonly SKColor middle = Palette.Rgb(0x06202A);

    /// <summary>The lip for a live match.</summary>
    public static readonly Line LiveLip = new(10, middle);

    /// <summary>The width of the centre section, including its slanted edges.</summary>
    public float Middle { get; init; } = 300;

    public Corners Corners { get; init; }

    /// <summary>The winning side gets a yellow frame and the other side is darkened.</summary>
    public Winner Winner { get; init; }

    /// <summary>Fades the sides into a wide centre that holds a headline.</summary>
    public bool Headline { get; init; }

    public Line Lip { get; init; }

    public override Margins Bleed => Corners != default ? new(42, 34, 42, 64) : new(0, 0, 0, Lip.Width);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var at = SKRect.Create(size);
        using var plate = Recipes.Shape(at, Corners);
        if (Corners != default)
            canvas.Drop(plate, Plate.Slab.Shadow);
        canvas.Lip(plate, Lip.Width, Lip.Colour);
        canvas.Save();
        canvas.ClipPath(plate, antialias: true);
        canvas.Fill(plate, middle);
        canvas.EdgeLine(plate, 5, SKColors.White.Fade(.18f));
        using var left = Half(size, Middle);
        DrawHalf(canvas, left, Left, size);
        canvas.Scale(-1, 1, size.Width / 2, 0);
        using var right = Half(size, Middle, leaning: -1);
        DrawHalf(canvas, right, Right, size);
        if (Headline)
            DrawFade(canvas, plate, size.Width);
        canvas.Restore();
        if (Winner != Winner.None)
            DrawWinner(canvas, plate, left, right, size.Width);
    }

    static void DrawFade(SKCanvas canvas, SKPath plate, float width)
    {
        var dark = middle.Fade(.94f);
        using var fade = SKShader.CreateLinearGradient(
            default, new(width, 0), [dark.Fade(0), dark, dark, dark.Fade(0)], [.17f, .3f, .7f, .83f], SKShaderTileMode.Clamp);
        canvas.Fill(plate, fade);
    }

    void DrawWinner(SKCanvas canvas, SKPath plate, SKPath left, SKPath right, float width)
    {
        right.Transform(SKMatrix.CreateScale(-1, 1, width / 2, 0));
        var (won, lost) = Winner == Winner.Left ? (left, right) : (right, left);
        using var frame = won.Op(plate, SKPathOp.Intersect);
        using var shade = lost.Op(plate, SKPathOp.Intersect);
        canvas.Fill(shade, Palette.Night.Fade(.5f));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10);
        using var glow = Recipes.Pen(Palette.Yellow.Neutral.Fade(.5f), 12);
        glow.MaskFilter = blur;
        canvas.DrawPath(frame, glow);
        canvas.Stroke(frame, 8, Palette.Yellow.Neutral);
    }

    /// <summary>The outline of the left half; the right one is its mirror image, leaning the other way.</summary>
    internal static SKPath Half(SKSize size, float middle, int leaning = 1)
    {
        var (near, far) = ((size.Width - middle) / 2, (size.Width - middle) / 2 + slant);
        return leaning > 0
            ? Recipes.Polygon(default, new(far, 0), new(near, size.Height), new(0, size.Height))
            : Recipes.Polygon(default, new(near, 0), new(far, size.Height), new(0, size.Height));
    }

    static void DrawHalf(SKCanvas canvas, SKPath half, Ramp ramp, SKSize size)
    {
        using var shader = ramp.Shader(new SKPoint(0, 0), new SKPoint(half.Bounds.Right, 0));
        canvas.Fill(half, shader);
        canvas.Fill(half, new Ramp(SKColors.White.Fade(.2f), SKColors.White.Fade(0), .16f, SKColors.White.Fade(0)));
        canvas.Fill(half, new Ramp(Palette.Night.Fade(0), Palette.Night.Fade(0), .35f, Palette.Night.Fade(.38f)));
        using var tick = Recipes.Paint(Palette.Chalk.Fade(.34f));
        canvas.Save();
        canvas.ClipPath(half, antialias: true);
        for (var i = 1; i < 5; i++)
        {
            canvas.DrawRect(size.Width * i / 10, 0, 3, 14, tick);
            canvas.DrawRect(size.Width * i / 10, size.Height - 14, 3, 14, tick);
        }
        canvas.Restore();
    }
}
