using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Start;

/// <summary>The splash screen. It is drawn directly to the window, because the scenes are not built yet.</summary>
public static class Opening
{
    const int IconSize = 128;

    static readonly Wordmark name = new("GRID", "ORA");
    static readonly SKSize nameSize = new(1016, 450);

    public static void ShowGround(IPlatform platform) =>
        Draw(platform, static (canvas, page) => new PageGround().Draw(canvas, page));

    /// <summary>Draws the game's logo at its position on the login page. The fonts must be loaded.</summary>
    public static void ShowName(IPlatform platform) => Draw(platform, static (canvas, page) =>
    {
        canvas.Translate((page.Width - nameSize.Width) / 2, 194);
        name.Draw(canvas, nameSize);
    });

    /// <summary>Draws the login page's largest pictures while its scene is built. The engine must know the window's size.</summary>
    public static void PrepareLoginPage()
    {
        var page = new SKSize(Screen.Size.X, Screen.Size.Y);
        new Stadium(1080).Prepare(page);
        new PageGround().Prepare(page);
        name.Prepare(nameSize);
    }

    /// <summary>Draws the window's icon. Thread-safe.</summary>
    public static SKBitmap DrawIcon()
    {
        var ball = new Ball(-38) { Shadow = false };
        using var drawn = SKSurface.Create(new SKImageInfo(IconSize, IconSize));
        drawn.Canvas.Translate(IconSize / 2f, IconSize / 2f);
        drawn.Canvas.Scale(IconSize / Math.Max(ball.OwnSize.Width, ball.OwnSize.Height));
        drawn.Canvas.Translate(-ball.OwnSize.Width / 2, -ball.OwnSize.Height / 2);
        ball.Draw(drawn.Canvas, ball.OwnSize);

        var icon = new SKBitmap(IconSize, IconSize, SKColorType.Bgra8888, SKAlphaType.Unpremul);
        drawn.ReadPixels(icon.Info, icon.GetPixels(), icon.RowBytes, 0, 0);
        return icon;
    }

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
