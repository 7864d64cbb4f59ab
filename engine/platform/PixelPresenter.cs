using SDL;
using SkiaSharp;

namespace Gridora.Engine;

sealed unsafe class PixelPresenter(SDL_Window* window) : Presenter
{
    readonly SDL_Window* window = window;

    public override double FrameDistance => FramePace.Usual;

    public override SKSurface NewPicture(SKSizeI size) =>
        SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul), Smoothing);

    public override void Show(SKSurface picture, SKPointI place, SKSizeI size)
    {
        var screen = SDL3.SDL_GetWindowSurface(window);
        if (screen == null)
            return;
        using var pixels = picture.PeekPixels();
        // SDL brings the pixels into whatever form the display has.
        var source = SDL3.SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, pixels.GetPixels(), pixels.RowBytes);
        var at = new SDL_Rect { x = place.X, y = place.Y };
        SDL3.SDL_FillSurfaceRect(screen, null, 0);
        SDL3.SDL_BlitSurface(source, null, screen, &at);
        SDL3.SDL_DestroySurface(source);
        SDL3.SDL_UpdateWindowSurface(window);
    }

    public override void Dispose() => SDL3.SDL_DestroyWindowSurface(window);
}
