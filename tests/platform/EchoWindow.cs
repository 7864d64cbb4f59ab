/*
 * Runs a real window in a loop that draws, logs the events of the previous wait and then waits for
 * new ones. Since logging follows drawing, an event appears in the log only after a frame that
 * already reflects it has been ended.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Platform;

/// <summary>A program that logs every event of its window and draws a red dot at the last pointer press.</summary>
static class EchoWindow
{
    public static int Run()
    {
        using var platform = new SdlPlatform("Gridora");
        var events = new List<InputEvent>();
        platform.TypeInto(new SKRectI(0, 0, 100, 50));
        Log.Info($"OpenGL: {platform.BeginPicture().Surface?.Context is not null}");
        using var red = new SKPaint { Color = SKColors.Red };
        // The first spot lies outside the canvas, so no dot shows before a press.
        for (var spot = new SKPoint(-100, -100); ;)
        {
            var canvas = platform.BeginPicture();
            canvas.Clear(SKColors.Blue);
            canvas.DrawCircle(spot, 20, red);
            platform.EndPicture();
            foreach (var e in events)
                Log.Info(e.ToString());
            if (events.Contains(new InputEvent.CloseWanted()))
                return 0;
            events.Clear();
            while (events.Count == 0)
            {
                platform.WaitForFrame(false);
                platform.Poll(events);
            }
            // Pointer positions count from the bottom and the canvas from the top: at a height of
            // 800, Y = 760 is drawn at 40.
            if (events.OfType<InputEvent.PointerDown>().LastOrDefault() is { } press)
                spot = new SKPoint(press.X, platform.PixelSize.Height - press.Y);
        }
    }
}
