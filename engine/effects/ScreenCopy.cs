using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Copies of the whole screen, optionally scaled down and blurred. Disabled canvases are not included.</summary>
public static class ScreenCopy
{
    /// <param name="Size">The size of the copy, in pixels.</param>
    public sealed record Options(SKSizeI Size)
    {
        /// <summary>The standard deviation of the Gaussian blur, in canvas units.</summary>
        public float Blur { get; init; }

        /// <summary>The size at which the blur is computed, which decides its cost.</summary>
        public SKSizeI BlurSize { get; init; } = Size;

        public SKFilterMode Filter { get; init; } = SKFilterMode.Linear;
    }

    /// <summary>Copies what is on screen, ignoring changes since it was drawn. Null before the first frame.</summary>
    public static SKImage? TakeShown(Options options) => Renderer.Shown is { } screen ? Copy(screen, options, screen.Context as GRContext) : null;

    /// <summary>Draws the scene as it is now into a copy, without showing it. Much slower than <see cref="TakeShown"/>.</summary>
    public static SKImage TakeNow(Options options)
    {
        var gpu = Renderer.Shown?.Context as GRContext;
        var info = new SKImageInfo((int)Screen.Pixels.X, (int)Screen.Pixels.Y);
        using var surface = CreateSurface(info, gpu);
        surface.Canvas.Clear(SKColors.Black);
        Renderer.Prepare().Draw(surface.Canvas, info.Rect);
        return Copy(surface, options, gpu);
    }

    static SKImage Copy(SKSurface screen, Options options, GRContext? gpu)
    {
        var sampling = new SKSamplingOptions(options.Filter, SKMipmapMode.Nearest);
        var image = screen.Snapshot();
        if (options.Blur > 0)
        {
            var spread = options.Blur * options.BlurSize.Width / Screen.Size.X;
            using var filter = SKImageFilter.CreateBlur(spread, spread, SKShaderTileMode.Clamp);
            using var paint = new SKPaint { ImageFilter = filter, BlendMode = SKBlendMode.Src };
            Redraw(options.BlurSize, null);
            Redraw(options.BlurSize, paint);
        }

        Redraw(options.Size, null);
        if (gpu is null)
            return image;
        // Copy to CPU memory: a GPU image could only be freed on this thread.
        using (image)
            return image.ToRasterImage(true);

        void Redraw(SKSizeI size, SKPaint? paint)
        {
            using var source = image;
            var info = new SKImageInfo(Math.Max(1, size.Width), Math.Max(1, size.Height), source.ColorType, SKAlphaType.Opaque);
            using var surface = CreateSurface(info, gpu);
            surface.Canvas.DrawImage(source, info.Rect, sampling, paint);
            image = surface.Snapshot();
        }
    }

    static SKSurface CreateSurface(SKImageInfo info, GRContext? gpu) => gpu is null ? SKSurface.Create(info) : SKSurface.Create(gpu, true, info);
}
