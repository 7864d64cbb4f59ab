using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Draws text in three layers: a dark offset copy, a thick outline and a gradient fill.</summary>
static class OutlinedText
{
    public static void Draw(SKCanvas canvas, SKPath line, Ramp face, SKRect over, float edgeWidth, SKColor edge, SKColor deep, float drop)
    {
        canvas.Save();
        canvas.Translate(0, drop);
        canvas.Swell(line, edgeWidth, deep);
        canvas.Restore();
        canvas.Swell(line, edgeWidth, edge);
        canvas.Fill(line, face, over);
    }
}
