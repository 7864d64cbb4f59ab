using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using SDL;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>The SDL platform: a window with input and audio.</summary>
public sealed unsafe class SdlPlatform : IPlatform
{
    /// <summary>After this many seconds without input or a change of layout, frames run at a lower rate to save power.</summary>
    const double StillAfter = 0.05;

    const int StillFrameMilliseconds = 40;

    /// <summary>The share of the display's height that is left to the title bar. Its real height is known only once the window is open.</summary>
    const float TitleBarShare = 0.07f;

    static readonly SKSizeI firstSize = new(540, 960);
    static readonly SKSizeI minimumSize = new(270, 480);

    readonly long began = Stopwatch.GetTimestamp();
    readonly double sleptBefore = SystemSleep.Seconds;
    readonly SdlEvents input = new();
    readonly SdlAudio audio = new();
    readonly FramePace pace = new();
    readonly SDL_Window* window;
    readonly Presenter presenter;
    readonly EndSignals signals;
    SKSurface picture;
    SDL_Cursor* hand;
    double lastInput;
    bool drewNow, hasPicture;

    /// <exception cref="PlatformNotSupportedException">There is no display.</exception>
    public SdlPlatform(string title)
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // Otherwise some desktops disable compositing for all windows while the game runs.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);
        // With XInput2, a quick click arrives twice if the window manager intercepts clicks first.
        SDL3.SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        // Otherwise a click on the window while another one has the focus only activates it, and does not reach the button.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // On Wayland, a program is not told that its window is minimised, and the title bar can be missing.
        if (OperatingSystem.IsLinux())
            SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8);
        SDL3.SDL_SetAppMetadata(title, default, default);
        if (!SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new PlatformNotSupportedException($"No window can be opened: {SDL3.SDL_GetError()}.");

        if (IsX11)
            XErrors.Ignore();
        presenter = Open(title, out window);
        SDL3.SDL_SetWindowMinimumSize(window, minimumSize.Width, minimumSize.Height);
        SDL3.SDL_ShowWindow(window);
        signals = new EndSignals(AskToEnd);
        Measure();
        ReducedMotionSetting.Read();
    }

    public SKSizeI PixelSize => input.Window;

    public float Density => SDL3.SDL_GetWindowDisplayScale(window) is > 0 and var scale ? scale : 1;

    public double RealSeconds => Stopwatch.GetElapsedTime(began).TotalSeconds;

    public double SleptSeconds => SystemSleep.Seconds - sleptBefore;

    public DateTimeOffset WallClock => DateTimeOffset.Now;

    public IAudioDevice Audio => audio;

    public string Clipboard
    {
        get => SDL3.SDL_GetClipboardText() ?? "";
        set => SDL3.SDL_SetClipboardText(value);
    }

    public bool HandCursor
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // Created on first use, because it loads the desktop's cursor theme. SDL_Quit frees it.
            if (hand == null)
                hand = SDL3.SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
            SDL3.SDL_SetCursor(value ? hand : SDL3.SDL_GetDefaultCursor());
        }
    }

    static bool IsX11 => SDL3.SDL_GetCurrentVideoDriver() == "x11";

    public void SetIcon(SKBitmap icon)
    {
        var surface = SDL3.SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, icon.GetPixels(), icon.RowBytes);
        SDL3.SDL_SetWindowIcon(window, surface);
        SDL3.SDL_DestroySurface(surface);
    }

    public void Poll(List<InputEvent> events)
    {
        var uncovered = false;
        SDL_Event e;
        while (SDL3.SDL_PollEvent(&e))
        {
            // Present again after an expose or a resize: the window's contents may be lost, and a static screen is not redrawn.
            uncovered |= (SDL_EventType)e.type is SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED;
            if (e.type == (uint)SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED && Measure())
                events.Add(new InputEvent.Resized());
            input.Add(e, events);
            lastInput = RealSeconds;
        }
        if (uncovered && hasPicture)
            Show();
    }

    public SKCanvas BeginPicture() => picture.Canvas;

    public void EndPicture(IReadOnlyList<SKRect>? changed = null)
    {
        Show(hasPicture ? changed : null);
        drewNow = hasPicture = true;
    }

    public void WaitForFrame(bool paused)
    {
        audio.Paused = paused;
        // Both do nothing if the state is unchanged.
        _ = paused ? SDL3.SDL_EnableScreenSaver() : SDL3.SDL_DisableScreenSaver();
        if (paused)
        {
            SDL3.SDL_WaitEvent(null);
        }
        else if (Time.ExactReal - Math.Max(lastInput, Renderer.ChangedAt) > StillAfter)
        {
            // The condition uses the frame's start, because a slow frame is not a still one. Input ends the wait.
            SDL3.SDL_WaitEventTimeout(null, StillFrameMilliseconds);
        }
        else
        {
            var wait = pace.Next(RealSeconds, drewNow ? presenter.FrameDistance : FramePace.Usual);
            SDL3.SDL_DelayNS((ulong)(wait * 1e9));
        }
        audio.AdvanceTo(RealSeconds);
        drewNow = false;
    }

    public void TypeInto(SKRectI? area)
    {
        if (area is not { } place)
        {
            SDL3.SDL_StopTextInput(window);
            return;
        }
        var rect = input.ToWindow(place);
        SDL3.SDL_SetTextInputArea(window, &rect, 0);
        SDL3.SDL_StartTextInput(window);
    }

    public bool OpenUrl(Uri address) => WebAddress.IsWeb(address) && SDL3.SDL_OpenURL(address.AbsoluteUri);

    public void Dispose()
    {
        signals.Dispose();
        audio.Dispose();
        picture.Dispose();
        presenter.Dispose();
        SDL3.SDL_DestroyWindow(window);
        SDL3.SDL_Quit();
    }

    static Presenter Open(string title, out SDL_Window* window)
    {
        var display = SDL3.SDL_GetPrimaryDisplay();
        var scale = Math.Max(SDL3.SDL_GetDisplayContentScale(display), 1);
        SDL_Rect usable;
        if (SDL3.SDL_GetDisplayUsableBounds(display, &usable))
            scale = Math.Min(scale, usable.h * (1 - TitleBarShare) / firstSize.Height);
        var (width, height) = ((int)(firstSize.Width * scale), (int)(firstSize.Height * scale));
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

        if (GlPresenter.MayBeAvailable)
        {
            window = SDL3.SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (window != null && GlPresenter.Create(window) is { } gl)
                return gl;
            if (window != null)
                SDL3.SDL_DestroyWindow(window);
        }
        window = SDL3.SDL_CreateWindow(title, width, height, flags);
        if (window == null)
            throw new PlatformNotSupportedException($"No window can be opened: {SDL3.SDL_GetError()}.");
        // Otherwise SDL would present the pixels through OpenGL, which was just found unsuitable.
        if (IsX11)
            SDL3.SDL_SetHint(SDL3.SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        return new PixelPresenter(window);
    }

    /// <summary>
    /// Reads the window size and recreates the surface. False if the size is unchanged, so the surface is kept.
    /// </summary>
    [MemberNotNull(nameof(picture))]
    bool Measure()
    {
        int width, height;
        SDL3.SDL_GetWindowSizeInPixels(window, &width, &height);
        var before = PixelSize;
        input.Measure(new SKSizeI(width, height), SDL3.SDL_GetWindowPixelDensity(window));
        if (picture != null && PixelSize == before)
            return false;
        picture?.Dispose();
        picture = presenter.NewPicture(PixelSize);
        picture.Canvas.Clear(SKColors.Black);
        hasPicture = false;
        return true;
    }

    void Show(IReadOnlyList<SKRect>? changed = null) => presenter.Show(picture, input.Window, changed);

    static void AskToEnd()
    {
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL3.SDL_PushEvent(&quit);
    }
}
