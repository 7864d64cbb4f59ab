using SDL;
using SkiaSharp;

// A minimal windowed program: it opens a window, draws and presents. The baseline for the game's start-up time.
unsafe
{
    if (!SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        return 1;
    // Without this hint SDL probes for OpenGL first, which doubles the start-up time.
    SDL3.SDL_SetHint(SDL3.SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    var window = SDL3.SDL_CreateWindow("Bare", 540, 960, default);
    var screen = SDL3.SDL_GetWindowSurface(window);
    var info = new SKImageInfo(screen->w, screen->h, SKColorType.Bgra8888);
    using (var surface = SKSurface.Create(info, screen->pixels, screen->pitch))
    using (var ink = new SKPaint { Color = SKColors.White })
    {
        surface.Canvas.Clear(SKColors.SeaGreen);
        surface.Canvas.DrawCircle(270, 480, 100, ink);
    }

    SDL3.SDL_UpdateWindowSurface(window);
    SDL_Event e;
    while (SDL3.SDL_WaitEvent(&e) && e.type != (uint)SDL_EventType.SDL_EVENT_QUIT)
    {
    }
    SDL3.SDL_Quit();
    return 0;
}
