using Gridora.Tests.Session;
using SkiaSharp;

namespace Gridora.Tests.Platform;

public class WindowTest
{
    /// <summary>Runs with software rendering, as without a GPU, with OpenGL, and with an OpenGL whose driver is missing.</summary>
    [Theory]
    [InlineData("0", null)]
    [InlineData("1", null)]
    [InlineData("1", "/nonexistent")]
    public void A_window_shows_what_is_drawn_and_reports_its_events(string useOpenGl, string? driverFolder)
    {
        using var display = new VirtualDisplay();
        using var window = new RealWindow(display, "Gridora.Tests", ["echo-window"], ("LIBGL_ALWAYS_SOFTWARE", useOpenGl), ("LIBGL_DRIVERS_PATH", driverFolder));
        // Not checked in the last case: newer versions of Mesa find their driver without that folder.
        if (useOpenGl == "1" && driverFolder == null)
            window.WaitFor("OpenGL: True");

        window.Click(200, 400);
        window.WaitFor("PointerDown { Id = 0, X = 100, Y = 760 }");
        window.Click(300, 600);
        Assert.Contains("PointerUp", window.WaitFor("Pointer"));
        window.WaitFor("PointerDown { Id = 0, X = 150, Y = 660 }");
        window.Type("h");
        window.WaitFor("Typed { Text = h }");
        window.Press("Escape");
        window.WaitFor("Back");

        window.Resize(900, 800);
        window.WaitFor("Resized");
        window.Click(900, 800);
        window.WaitFor("PointerDown { Id = 0, X = 450, Y = 400 }");
        // Once the next event is logged, the frame for the previous one is on the display.
        window.Press("Escape");
        window.WaitFor("Back");
        using var pixels = display.Pixels();
        var colours = pixels.Pixels.ToHashSet();
        Assert.Superset(new HashSet<SKColor> { SKColors.Red, SKColors.Blue }, colours);

        Assert.Equal(0, window.End());
        Assert.Empty(window.Errors);
    }
}
