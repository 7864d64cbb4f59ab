using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>
/// Drawing helpers that give all pictures a common style: lips, shadows, edge lines and gradients. All measurements are in canvas
/// units, y down.
/// </summary>
static class Recipes
{
    /// <summary>Large enough for any clip or inverted shape.</summary>
    static readonly SKRect everywhere = new(-4000, -4000, 6000, 6000);

    public static SKPath Shape(SKRect at, Corners corners)
    {
        using var round = new SKRoundRect();
        round.SetRectRadii(at,
        [
            Radius(corners.TopLeft), Radius(corners.TopRight), Radius(corners.BottomRight), Radius(corners.BottomLeft)
        ]);
        using var path = new SKPathBuilder();
        path.AddRoundRect(round, SKPathDirection.Clockwise);
        return path.Detach();

        static SKPoint Radius(float radius) => new(radius, radius);
    }

    public static SKPath Polygon(params ReadOnlySpan<SKPoint> points)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(points, true);
        return path.Detach();
    }

    public static SKPath Disc(SKPoint centre, float radius)
    {
        using var path = new SKPathBuilder();
        path.AddCircle(centre.X, centre.Y, radius, SKPathDirection.Clockwise);
        return path.Detach();
    }

    public static SKPaint Paint(SKColor colour) => new() { Color = colour, IsAntialias = true };

    public static SKPaint Pen(SKColor colour, float width, SKStrokeCap cap = SKStrokeCap.Round) => new()
    {
        Color = colour, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = cap, StrokeJoin = SKStrokeJoin.Round
    };

    public static void Fill(this SKCanvas canvas, SKPath shape, Ramp ramp) => canvas.Fill(shape, ramp, shape.TightBounds);

    /// <summary>Fills a shape with a gradient that spans another area, so that several shapes can share one gradient.</summary>
    public static void Fill(this SKCanvas canvas, SKPath shape, Ramp ramp, SKRect over)
    {
        using var shader = ramp.Shader(over);
        canvas.Fill(shape, shader);
    }

    public static void Fill(this SKCanvas canvas, SKPath shape, SKShader shader)
    {
        using var paint = Paint(SKColors.Black);
        paint.Shader = shader;
        canvas.DrawPath(shape, paint);
    }

    public static void Fill(this SKCanvas canvas, SKPath shape, SKColor colour)
    {
        using var paint = Paint(colour);
        canvas.DrawPath(shape, paint);
    }

    public static void Dot(this SKCanvas canvas, SKPoint centre, float radius, SKColor colour)
    {
        using var paint = Paint(colour);
        canvas.DrawCircle(centre, radius, paint);
    }

    /// <summary>Draws a shape grown by half of <paramref name="width"/>: filled, and stroked with round joins.</summary>
    public static void Swell(this SKCanvas canvas, SKPath shape, float width, Ramp ramp)
    {
        var over = shape.TightBounds;
        over.Inflate(width / 2, width / 2);
        using var shader = ramp.Shader(over);
        using var paint = Pen(SKColors.Black, width);
        paint.Shader = shader;
        // A single stroke-and-fill call would leave gaps where the stroke of a narrow hole overlaps itself.
        canvas.DrawPath(shape, paint);
        paint.Style = SKPaintStyle.Fill;
        canvas.DrawPath(shape, paint);
    }

    public static void Stroke(this SKCanvas canvas, SKPath shape, float width, SKColor colour)
    {
        using var pen = Pen(colour, width);
        canvas.DrawPath(shape, pen);
    }

    /// <summary>Draws the lip: a darker copy of the shape, offset downwards, that makes it look raised.</summary>
    public static void Lip(this SKCanvas canvas, SKPath shape, float height, SKColor colour)
    {
        if (height <= 0)
            return;
        canvas.Save();
        canvas.Translate(0, height);
        canvas.Fill(shape, colour);
        canvas.Restore();
    }

    public static void Drop(this SKCanvas canvas, SKPath shape, Shadow shadow)
    {
        if (shadow.Colour.Alpha == 0)
            return;
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Sigma);
        using var paint = Paint(shadow.Colour);
        paint.MaskFilter = blur;
        canvas.Save();
        canvas.Translate(0, shadow.Y);
        // For a plain rounded rectangle Skia blurs only one corner, which is ten times faster.
        using var plain = shape.GetRoundRect();
        if (plain is null)
            canvas.DrawPath(shape, paint);
        else
            canvas.DrawRoundRect(plain, paint);
        canvas.Restore();
    }

    /// <summary>Draws a full-width bar's shadow, clipped to the area above or below the bar.</summary>
    public static void DropBeside(this SKCanvas canvas, SKPath bar, Shadow shadow, SKRect beside)
    {
        canvas.Save();
        canvas.ClipRect(beside);
        canvas.Drop(bar, shadow);
        canvas.Restore();
    }

    /// <summary>A line along the inside of the upper edge, or of the lower one when <paramref name="width"/> is negative.</summary>
    public static void EdgeLine(this SKCanvas canvas, SKPath shape, float width, SKColor colour) => canvas.Inside(shape, width, 0, colour);

    /// <summary>Draws the shadow that the top edge casts into a recessed shape.</summary>
    public static void InnerShadow(this SKCanvas canvas, SKPath shape, Shadow shadow) =>
        canvas.Inside(shape, shadow.Y, shadow.Sigma, shadow.Colour);

    /// <summary>A line all along the inside of the edge.</summary>
    public static void Border(this SKCanvas canvas, SKPath shape, float width, SKColor colour)
    {
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.Stroke(shape, width * 2, colour);
        canvas.Restore();
    }

    /// <summary>Draws the highlight on the top left of round shapes and pins.</summary>
    public static void Gloss(this SKCanvas canvas, SKPath shape, SKPoint centre, SKSize radii, float degrees, float opacity)
    {
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.RotateDegrees(degrees, centre.X, centre.Y);
        using var paint = Paint(SKColors.White.Fade(opacity));
        canvas.DrawOval(centre, radii, paint);
        canvas.Restore();
    }

    /// <summary>Draws a radial glow.</summary>
    public static void Light(this SKCanvas canvas, SKPoint centre, float radius, params ReadOnlySpan<SKColor> colours)
    {
        using var shader = SKShader.CreateRadialGradient(centre, radius, colours.ToArray(), SKShaderTileMode.Clamp);
        using var paint = Paint(SKColors.Black);
        paint.Shader = shader;
        canvas.DrawCircle(centre, radius, paint);
    }

    /// <summary>
    /// Scales the saturation and brightness of what is drawn in the area until the result is disposed. 1 means no change.
    /// </summary>
    public static SKAutoCanvasRestore Tone(this SKCanvas canvas, SKRect area, float saturation, float brightness)
    {
        var restore = new SKAutoCanvasRestore(canvas, false);
        using var filter = SKColorFilter.CreateColorMatrix(Matrix(saturation, brightness));
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(area, paint);
        return restore;
    }

    static float[] Matrix(float saturation, float brightness)
    {
        ReadOnlySpan<float> weights = [.2126f, .7152f, .0722f];
        var matrix = new float[20];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
                matrix[row * 5 + column] = brightness * (weights[column] * (1 - saturation) + (row == column ? saturation : 0));
        }
        matrix[18] = 1;
        return matrix;
    }

    static void Inside(this SKCanvas canvas, SKPath shape, float y, float sigma, SKColor colour)
    {
        using var outside = new SKPathBuilder();
        outside.AddRect(everywhere, SKPathDirection.Clockwise);
        outside.AddPath(shape, 0, y, SKPathAddMode.Append);
        outside.FillType = SKPathFillType.EvenOdd;
        using var path = outside.Detach();
        using var paint = Paint(colour);
        using var blur = sigma > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma) : null;
        paint.MaskFilter = blur;
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }
}
