using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Text;

/// <summary>Base class for tests that use the game's fonts. The font state is static, so these tests run sequentially.</summary>
[Collection("host")]
public abstract class TextTest
{
    protected static readonly TextStyle Body = new() { Family = "Sofia Sans Semi Condensed", Size = 40 };
    protected static readonly TextStyle Display = new() { Family = "Sofia Sans Extra Condensed", Weight = 900, Size = 40 };

    protected TextTest() => LoadFonts();

    internal static void LoadFonts() => Fonts.Load(Path.Combine(AppContext.BaseDirectory, "content", "fonts"));

    protected static float Width(string text, TextStyle style) => TextLayout.Measure(text, style).Width;

    /// <summary>Draws a text at the left edge of a small bitmap and returns its RGBA bytes.</summary>
    protected static byte[] Draw(string text, TextStyle style, TextInk? ink = null)
    {
        using var surface = SKSurface.Create(new SKImageInfo(200, 60, SKColorType.Rgba8888));
        TextLayout.Of(text, style).Draw(surface.Canvas, ink ?? new TextInk(SKColors.White));
        using var pixels = surface.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }

    protected static int Covered(byte[] pixels) => pixels.Where((_, i) => i % 4 == 3).Sum(a => a);
}
