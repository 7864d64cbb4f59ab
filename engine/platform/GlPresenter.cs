using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Gridora.Engine;

sealed unsafe class GlPresenter : Presenter
{
    /// <summary>
    /// Linux GPU device files. Checked first, because loading OpenGL only to find no GPU takes longer than the rest of the start-up.
    /// </summary>
    static readonly string[] devices = ["/dev/dri", "/dev/nvidiactl", "/dev/dxg"];
    static readonly string[] softwareNames = ["llvmpipe", "softpipe", "software", "swiftshader"];

    /// <summary>
    /// Software OpenGL uses more CPU than drawing directly, so it is used only when Mesa's environment variable asks for it.
    /// </summary>
    static readonly bool takesSoftware = Environment.GetEnvironmentVariable("LIBGL_ALWAYS_SOFTWARE") is not (null or "" or "0");

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRGlInterface gl;
    readonly GRContext skia;
    GRBackendRenderTarget? target;
    SKSurface? screen;

    GlPresenter(SDL_Window* window, SDL_GLContextState* context, GRGlInterface gl, GRContext skia)
    {
        this.window = window;
        this.context = context;
        this.gl = gl;
        this.skia = skia;

        // Vsync is smoother than any timer. The timer only throttles drivers without vsync, so it runs slightly fast.
        var rate = SDL3.SDL_GetCurrentDisplayMode(SDL3.SDL_GetDisplayForWindow(window)) is var mode && mode != null ? mode->refresh_rate : 0;
        var swapInterval = Math.Max(1, (int)MathF.Round(rate / 60));
        FrameDistance = SDL3.SDL_GL_SetSwapInterval(swapInterval) && rate > 0 ? 0.98 * swapInterval / rate : FramePace.Usual;
    }

    public override double FrameDistance { get; }

    public static bool MayBeAvailable => takesSoftware || !OperatingSystem.IsLinux() || devices.Any(Path.Exists);

    /// <summary>Null if no suitable OpenGL is available.</summary>
    public static GlPresenter? Create(SDL_Window* window)
    {
        var context = SDL3.SDL_GL_CreateContext(window);
        if (context == null)
            return null;
        if (IsOutdated() || (!takesSoftware && IsSoftware()))
        {
            SDL3.SDL_GL_DestroyContext(context);
            return null;
        }
        // Some drivers return an address for any name. Skia would then call EGL functions where there is no EGL, and crash.
        var gl = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL3.SDL_GL_GetProcAddress(name));
        if (gl != null && GRContext.CreateGl(gl) is { } skia)
            return new GlPresenter(window, context, gl, skia);
        gl?.Dispose();
        SDL3.SDL_GL_DestroyContext(context);
        return null;
    }

    public override SKSurface NewPicture(SKSizeI size) =>
        SKSurface.Create(skia, false, new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul), 0, GRSurfaceOrigin.BottomLeft, Smoothing, false);

    public override void Show(SKSurface picture, SKSizeI size, IReadOnlyList<SKRect>? changed)
    {
        if (target == null || target.Width != size.Width || target.Height != size.Height)
        {
            screen?.Dispose();
            target?.Dispose();
            target = new GRBackendRenderTarget(size.Width, size.Height, 0, 0, new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat()));
            screen = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
        screen!.Canvas.Clear(SKColors.Black);
        screen.Canvas.DrawSurface(picture, 0, 0);
        skia.Flush();
        SDL3.SDL_GL_SwapWindow(window);
    }

    /// <summary>Before OpenGL 3, functions that Skia needs are optional. It crashes without some of them.</summary>
    static bool IsOutdated()
    {
        const uint majorVersion = 0x821B;
        var getInteger = (delegate* unmanaged[Cdecl]<uint, int*, void>)SDL3.SDL_GL_GetProcAddress("glGetIntegerv"u8);
        // Older versions do not know this value, and leave it unchanged.
        var version = 0;
        if (getInteger != null)
            getInteger(majorVersion, &version);
        return version < 3;
    }

    static bool IsSoftware()
    {
        const uint renderer = 0x1F01;
        var getString = (delegate* unmanaged[Cdecl]<uint, nint>)SDL3.SDL_GL_GetProcAddress("glGetString"u8);
        var name = getString == null ? null : Marshal.PtrToStringUTF8(getString(renderer));
        return name != null && softwareNames.Any(part => name.Contains(part, StringComparison.OrdinalIgnoreCase));
    }

    public override void Dispose()
    {
        screen?.Dispose();
        target?.Dispose();
        skia.Dispose();
        gl.Dispose();
        SDL3.SDL_GL_DestroyContext(context);
    }
}
