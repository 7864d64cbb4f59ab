using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Gridora.Engine;

sealed unsafe class GlPresenter : Presenter
{
    /// <summary>Where Linux shows a graphics processor. Loading OpenGL only to find that there is none takes longer than all the rest.</summary>
    static readonly string[] devices = ["/dev/dri", "/dev/nvidiactl", "/dev/dxg"];
    static readonly string[] softwareNames = ["llvmpipe", "softpipe", "software", "swiftshader"];

    /// <summary>Without a graphics processor OpenGL takes more of the processor than drawing directly. Mesa's own switch asks for it all the same.</summary>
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

        // The display's own beat is smoother than any timer. The timer only keeps a driver without one from racing,
        // so it runs a little ahead.
        var rate = SDL3.SDL_GetCurrentDisplayMode(SDL3.SDL_GetDisplayForWindow(window)) is var mode && mode != null ? mode->refresh_rate : 0;
        var beats = Math.Max(1, (int)MathF.Round(rate / 60));
        FrameDistance = SDL3.SDL_GL_SetSwapInterval(beats) && rate > 0 ? 0.98 * beats / rate : FramePace.Usual;
    }

    public override double FrameDistance { get; }

    public static bool MayServe => takesSoftware || !OperatingSystem.IsLinux() || devices.Any(Path.Exists);

    /// <summary>None when the machine has no OpenGL that serves.</summary>
    public static GlPresenter? Create(SDL_Window* window)
    {
        var context = SDL3.SDL_GL_CreateContext(window);
        if (context == null)
            return null;
        if (!takesSoftware && IsSoftware())
        {
            SDL3.SDL_GL_DestroyContext(context);
            return null;
        }
        // Some drivers give an address for every name. Skia would call the EGL ones, where there is no EGL, and crash.
        var gl = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL3.SDL_GL_GetProcAddress(name));
        if (gl != null && GRContext.CreateGl(gl) is { } skia)
            return new GlPresenter(window, context, gl, skia);
        gl?.Dispose();
        SDL3.SDL_GL_DestroyContext(context);
        return null;
    }

    public override SKSurface NewPicture(SKSizeI size) =>
        SKSurface.Create(skia, false, new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul), 0, GRSurfaceOrigin.BottomLeft, Smoothing, false);

    public override void Show(SKSurface picture, SKPointI place, SKSizeI size, IReadOnlyList<SKRect>? changed)
    {
        if (target == null || target.Width != size.Width || target.Height != size.Height)
        {
            screen?.Dispose();
            target?.Dispose();
            target = new GRBackendRenderTarget(size.Width, size.Height, 0, 0, new GRGlFramebufferInfo(0, SKColorType.Rgba8888.ToGlSizedFormat()));
            screen = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
        screen!.Canvas.Clear(SKColors.Black);
        screen.Canvas.DrawSurface(picture, place.X, place.Y);
        skia.Flush();
        SDL3.SDL_GL_SwapWindow(window);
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
