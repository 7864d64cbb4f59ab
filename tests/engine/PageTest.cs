using System.Numerics;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Engine;

/// <summary>Base class for tests that check the pixels of a canvas that fills the window.</summary>
public abstract class PageTest : EngineTest
{
    protected Node Page { get; } = Node.Make("page");

    protected PageTest()
    {
        Page.Rect.AnchorMin = Vector2.Zero;
        Page.Rect.AnchorMax = Vector2.One;
        Page.Rect.SizeDelta = Vector2.Zero;
        Page.Add<Canvas>();
    }

    protected static Image Square(Node parent, string name, SKColor colour, float x = 0, float y = 0)
    {
        var image = parent.Child(name).Add<Image>();
        image.Rect.Position = new Vector2(x, y);
        image.Sprite = new Plain(colour);
        return image;
    }

    /// <summary>The colour at a position in canvas units, relative to the centre of the page.</summary>
    protected SKColor At(float x, float y)
    {
        using var shot = Host.Platform.Shot();
        using var pixels = SKBitmap.FromImage(shot);
        return pixels.GetPixel((int)(270 + x / 2), (int)(480 - y / 2));
    }
}
