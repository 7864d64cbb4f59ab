using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Text;

/// <summary>A test with the game's fonts. What they share is static, so such tests run one after another.</summary>
[Collection("host")]
public abstract class TextTest
{
    protected static readonly TextStyle Body = new() { Family = "Sofia Sans Semi Condensed", Size = 40 };
    protected static readonly TextStyle Display = new() { Family = "Sofia Sans Extra Condensed", Weight = 900, Size = 40 };

    protected TextTest() => LoadFonts();

    internal static void LoadFonts() => Fonts.Load(Path.Combine(AppContext.BaseDirectory, "content", "fonts"));

    protected static float Width(string text, TextStyle style) => TextLayout.Measure(text, style).Width;

    /// <summary>How much of each pixel a text covers when it is drawn at the left edge of a small picture.</summary>
    protected static byte[] Draw(string text, TextStyle style, TextInk? ink = null)
    {
        using var surface = SKSurface.Create(new SKImageInfo(200, 60, SKColorType.Rgba8888));
        TextLayout.Of(text, style).Draw(surface.Canvas, ink ?? new TextInk(SKColors.White));
        using var pixels = surface.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }

    protected static int Covered(byte[] pixels) => pixels.Where((_, i) => i % 4 == 3).Sum(a => a);
}
