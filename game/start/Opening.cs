using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Start;

/// <summary>The splash screen. It is drawn directly to the window, because the scenes are not built yet.</summary>
public static class Opening
{
    public static void ShowGround(IPlatform platform) =>
        Draw(platform, static (canvas, page) => new PageGround().Draw(canvas, page));

    /// <summary>Draws the game's logo at its position on the login page. The fonts must be loaded.</summary>
    public static void ShowName(IPlatform platform) => Draw(platform, static (canvas, page) =>
    {
        canvas.Translate((page.Width - 1016) / 2, 194);
        new Wordmark("GRID", "ORA").Draw(canvas, new SKSize(1016, 450));
    });

    public static void ShowIcon(IPlatform platform) => platform.SetIcon(new Ball(-38) { Shadow = false });

    static void Draw(IPlatform platform, Action<SKCanvas, SKSize> draw)
    {
        var (width, height) = (platform.PixelSize.Width, platform.PixelSize.Height);
        var scale = Math.Min(width / Screen.Reference.X, height / Screen.Reference.Y);
        var canvas = platform.BeginPicture();
        canvas.Save();
        canvas.Scale(scale);
        draw(canvas, new SKSize(width / scale, height / scale));
        canvas.Restore();
        platform.EndPicture();
    }
}
