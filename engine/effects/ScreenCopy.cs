using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// A small, blurred copy of the whole screen. It can be requested at any time and is captured when the frame is drawn, so it is ready for
/// routines that wait for the end of the frame. Disabled canvases are not included.
/// </summary>
public sealed class ScreenCopy : IOperation
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);
    static readonly List<ScreenCopy> wanted = [];

    readonly SKSizeI size;
    readonly float blur;

    static ScreenCopy() => Statics.OnReset(wanted.Clear);

    ScreenCopy(SKSizeI size, float blur)
    {
        this.size = size;
        this.blur = blur;
    }

    public bool IsDone => Image is not null;

    public SKImage? Image { get; private set; }

    internal static bool AnyWanted => wanted.Count > 0;

    /// <summary>
    /// Requests a copy of the given size in pixels, blurred <paramref name="passes"/> times. <paramref name="blur"/> is the standard
    /// deviation of one Gaussian pass, in canvas units.
    /// </summary>
    public static ScreenCopy Take(SKSizeI size, float blur, int passes = 1)
    {
        // Repeated Gaussian blurs equal a single wider one.
        var copy = new ScreenCopy(size, blur * MathF.Sqrt(Math.Max(0, passes)));
        wanted.Add(copy);
        return copy;
    }

    /// <summary>
    /// Immediately copies what is on screen, ignoring changes since it was drawn. Before the first frame there is no image.
    /// </summary>
    public static ScreenCopy TakeShown(SKSizeI size, float blur = 0)
    {
        var copy = new ScreenCopy(size, blur);
        if (Renderer.Shown is { } screen)
        {
            using var picture = screen.Snapshot();
            copy.TakeFrom(picture, screen.Context as GRContext);
        }

        return copy;
    }

    /// <summary>Draws the scene as it is now into a copy, without showing it. Much slower than <see cref="TakeShown"/>.</summary>
    public static ScreenCopy TakeNow(SKSizeI size, float blur = 0)
    {
        var gpu = Renderer.Shown?.Context as GRContext;
        var info = new SKImageInfo((int)Screen.Pixels.X, (int)Screen.Pixels.Y);
        using var surface = gpu is null ? SKSurface.Create(info) : SKSurface.Create(gpu, true, info);
        surface.Canvas.Clear(SKColors.Black);
        Renderer.Prepare().Draw(surface.Canvas, info.Rect);
        using var picture = surface.Snapshot();
        var copy = new ScreenCopy(size, blur);
        copy.TakeFrom(picture, gpu);
        return copy;
    }

    internal static void TakeAll(SKSurface screen)
    {
        using var picture = screen.Snapshot();
        foreach (var copy in wanted)
            copy.TakeFrom(picture, screen.Context as GRContext);
        wanted.Clear();
    }

    void TakeFrom(SKImage picture, GRContext? gpu)
    {
        var spread = blur * size.Width / Screen.Size.X;
        var image = Redraw(picture, size, null, gpu);
        if (spread > 0)
        {
            using var sharp = image;
            using var filter = SKImageFilter.CreateBlur(spread, spread, SKShaderTileMode.Clamp);
            using var paint = new SKPaint { ImageFilter = filter, BlendMode = SKBlendMode.Src };
            image = Redraw(sharp, size, paint, gpu);
        }

        Image = image;
        if (gpu is null)
            return;
        // Copy to CPU memory: a GPU image could only be freed on this thread.
        using var result = image;
        Image = result.ToRasterImage(true);
    }

    static SKImage Redraw(SKImage image, SKSizeI size, SKPaint? paint, GRContext? gpu)
    {
        var info = new SKImageInfo(Math.Max(1, size.Width), Math.Max(1, size.Height), image.ColorType, SKAlphaType.Opaque);
        using var surface = gpu is null ? SKSurface.Create(info) : SKSurface.Create(gpu, true, info);
        surface.Canvas.DrawImage(image, new SKRect(0, 0, info.Width, info.Height), smooth, paint);
        return surface.Snapshot();
    }
}
