using System.Collections.Concurrent;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>
/// The field seen from the sideline. The line of scrimmage stays in the centre and the field scrolls under it. The
/// <see cref="FieldStand"/> draws the static parts on top, in the same rectangle.
/// </summary>
public sealed partial record PlayField(float Yard) : Picture
{
    const float yardWidth = 12.6f, farShare = .66f;
    const float numbersAt = .95f, numberSize = 62, numberHeight = .72f;

    static readonly Ramp turf = new(Palette.Rgb(0x1E7A45), Palette.Rgb(0x3DA656));
    static readonly SKColor beyond = Palette.Rgb(0x0E4657);

    /// <summary>Cached because the digits are drawn in every frame while the field scrolls.</summary>
    static readonly ConcurrentDictionary<char, (SKPath Outline, float Width)> digits = new();

    /// <summary>Only in the training camp.</summary>
    public Gate? Gate { get; init; }

    public Gate? PreviousGate { get; init; }

    /// <summary>The training camp's field has no end zones: its hundred yards repeat.</summary>
    public bool IsEndless { get; init; }

    /// <summary>The player's end zone is the blue one.</summary>
    public bool OwnAtRight { get; init; }

    public override bool Keep => false;

    /// <summary>
    /// A yard's horizontal offset from the centre of the view. <paramref name="depth"/> is 0 at the far edge and 1 at the near edge.
    /// </summary>
    public static float Offset(float yard, float line, float depth) => (yard - line) * yardWidth * Width(depth);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var grass = new SKRect(0, FieldStand.Height, size.Width, size.Height);
        canvas.Save();
        canvas.ClipRect(grass);
        canvas.Translate(size.Width / 2, grass.Top);
        var height = grass.Height;
        var half = size.Width / 2 / farShare / yardWidth;
        var (first, last) = ((int)MathF.Floor((Yard - half) / 5) * 5, (int)MathF.Ceiling((Yard + half) / 5) * 5);
        if (!IsEndless)
            (first, last) = (Math.Max(0, first), Math.Min(100, last));
        canvas.DrawColor(beyond);
        DrawTurf(canvas, first, last, height);
        DrawLines(canvas, first, last, height);
        if (!IsEndless)
            DrawEnds(canvas, half, height);
        foreach (var gate in (ReadOnlySpan<Gate?>)[PreviousGate, Gate])
        {
            if (gate != null)
                DrawGate(canvas, gate, height);
        }
        canvas.Restore();
    }

    static float Width(float depth) => farShare + (1 - farShare) * depth;

    float X(float yard, float depth) => Offset(yard, Yard, depth);

    void DrawTurf(SKCanvas canvas, int first, int last, float height)
    {
        using (var grass = Yards(first, last, height))
            canvas.Fill(grass, turf);
        for (var yard = first; yard < last; yard += 5)
        {
            if (yard % 10 == 0)
                FillYards(canvas, yard, yard + 5, height, SKColors.White.Fade(.075f));
        }
    }

    void DrawLines(SKCanvas canvas, int first, int last, float height)
    {
        using var hash = Recipes.Paint(Palette.Chalk.Fade(.6f));
        for (var yard = first; yard <= last; yard += 5)
        {
            var ten = yard % 10 == 0;
            DrawLine(canvas, yard, ten ? 7 : 4, height, Palette.Chalk.Fade(ten ? .85f : .42f));
            for (var one = 1; one < 5 && yard < last; one++)
            {
                foreach (var depth in (ReadOnlySpan<float>)[.34f, .7f])
                    canvas.DrawRect(X(yard + one, depth) - 1.5f, depth * height - 2, 3, 12, hash);
            }
            if (ten && yard % 100 > 0)
                DrawNumber(canvas, yard, height);
        }
    }

    /// <summary>The two digits are on either side of their yard line, skewed to match it.</summary>
    void DrawNumber(SKCanvas canvas, int yard, float height)
    {
        var lean = (X(yard, 1) - X(yard, 0)) / height;
        using var paint = Recipes.Paint(Palette.Chalk.Fade(.7f));
        canvas.Save();
        canvas.Translate(X(yard, numbersAt), numbersAt * height);
        canvas.Concat(new SKMatrix(1, lean, 0, 0, 1, 0, 0, 0, 1));
        canvas.Scale(1.1f, numberHeight);
        var text = Math.Min(yard % 100, 100 - yard % 100).ToString();
        var (left, width) = Digit(text[0]);
        canvas.Translate(-width - 7, 0);
        canvas.DrawPath(left, paint);
        canvas.Translate(width + 14, 0);
        canvas.DrawPath(Digit(text[1]).Outline, paint);
        canvas.Restore();
    }

    static (SKPath Outline, float Width) Digit(char digit) =>
        digits.GetOrAdd(digit, d => (Lettering.Line(d.ToString(), numberSize, false, out var width), width));

    /// <summary>The name runs from the near edge to the far edge, skewed to match the gate.</summary>
    void DrawGate(SKCanvas canvas, Gate gate, float height)
    {
        using (var ground = Yards(gate.Yard, gate.Yard + 10, height))
            canvas.Fill(ground, new Ramp(Palette.Rgb(0x074A43), Palette.Rgb(0x0D8673)));
        for (var yard = 1; yard < 10; yard += 2)
            FillYards(canvas, gate.Yard + yard, gate.Yard + yard + 1, height, SKColors.White.Fade(.05f));
        DrawScrimmage(canvas, X(gate.Yard, 0), X(gate.Yard, 1), height);
        DrawLine(canvas, gate.Yard + 10, 7, height, Palette.Chalk.Fade(.94f));
        using var name = Lettering.Centred(gate.Name, 84, default);
        var middle = gate.Yard + 5;
        canvas.Save();
        canvas.Concat(new SKMatrix((X(middle, 0) - X(middle, 1)) / height, 1, X(middle, .5f), -1, 0, height / 2, 0, 0, 1));
        var fit = Math.Min(1, height * .94f / name.TightBounds.Width);
        canvas.Scale(fit, 1);
        canvas.Fill(name, Palette.Chalk.Fade(.94f));
        canvas.Restore();
    }

    void DrawLine(SKCanvas canvas, float yard, float width, float height, SKColor colour) =>
        DrawLine(canvas, X(yard, 0), X(yard, 1), width, height, colour);

    /// <summary>A line across the field, wider where it is nearer.</summary>
    static void DrawLine(SKCanvas canvas, float far, float near, float width, float height, SKColor colour)
    {
        var (thin, thick) = (width / 2 * Width(0), width / 2);
        using var line = Recipes.Polygon(new(far - thin, 0), new(far + thin, 0), new(near + thick, height), new(near - thick, height));
        canvas.Fill(line, colour);
    }

    /// <summary>Draws the line of scrimmage between the given x positions on the far and near edges.</summary>
    internal static void DrawScrimmage(SKCanvas canvas, float far, float near, float height)
    {
        DrawLine(canvas, far, near, 34, height, Palette.Yellow.Light.Fade(.28f));
        DrawLine(canvas, far, near, 12, height, Palette.Yellow.Neutral);
        DrawLine(canvas, far, near, 4, height, Palette.Rgb(0xFFF3C4));
    }

    void FillYards(SKCanvas canvas, float from, float to, float height, SKColor colour)
    {
        using var strip = Yards(from, to, height);
        canvas.Fill(strip, colour);
    }

    SKPath Yards(float from, float to, float height) =>
        Recipes.Polygon(new(X(from, 0), 0), new(X(to, 0), 0), new(X(to, 1), height), new(X(from, 1), height));
}
