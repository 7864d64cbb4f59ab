/*
 * Presents frames without OpenGL: Skia draws into a picture in main memory, and Show has SDL copy
 * its pixels to the window's surface and put that on screen. Areas keep their position in the
 * copy, so picture and window must match in size.
 */
using SDL;
using SkiaSharp;

namespace Gridora.Engine;

sealed unsafe class PixelPresenter(SDL_Window* window) : Presenter
{
    readonly SDL_Window* window = window;

    public override double FrameDistance => FramePace.Usual;

    public override SKSurface NewPicture(SKSizeI size) =>
        SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul), Smoothing);

    public override void Show(SKSurface picture, SKSizeI size, IReadOnlyList<SKRect>? changed)
    {
        // Fetched anew for each frame, because SDL invalidates this surface when the window is
        // resized.
        var screen = SDL3.SDL_GetWindowSurface(window);
        if (screen == null)
            return;
        using var pixels = picture.PeekPixels();
        // SDL converts the pixels to the display's format.
        var source = SDL3.SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, pixels.GetPixels(), pixels.RowBytes);
        // Null stands for the whole picture, which is then copied as a single part.
        var count = changed?.Count ?? 1;
        var parts = stackalloc SDL_Rect[count];
        for (var i = 0; i < count; i++)
        {
            var part = changed is null ? pixels.Rect : SKRectI.Truncate(changed[i]);
            var area = new SDL_Rect { x = part.Left, y = part.Top, w = part.Width, h = part.Height };
            parts[i] = area;
            SDL3.SDL_BlitSurface(source, &area, screen, &parts[i]);
        }

        // Frees only SDL's wrapper; the pixels still belong to the picture.
        SDL3.SDL_DestroySurface(source);
        if (changed is null)
            SDL3.SDL_UpdateWindowSurface(window);
        else
            SDL3.SDL_UpdateWindowSurfaceRects(window, parts, count);
    }

    public override void Dispose() => SDL3.SDL_DestroyWindowSurface(window);
}
