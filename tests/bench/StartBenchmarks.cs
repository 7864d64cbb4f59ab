using System.Diagnostics;
using Gridora.Tests.Session;

namespace Gridora.Tests.Bench;

/// <summary>Measures the program's start-up time and idle CPU use.</summary>
static class StartBenchmarks
{
    const int Starts = 12;

    /// <summary>Logged when the page's opening transition has ended.</summary>
    const string HomeIsOpen = "UIMainPage is open";

    /// <summary>The precompiled program that ./play starts.</summary>
    static readonly string game = Path.GetFullPath("../../../../app/bin/publish/Gridora", AppContext.BaseDirectory);

    static readonly TimeSpan someTime = TimeSpan.FromSeconds(8);

    public static Benchmark[] All { get; } =
    [
        new("time to the first frame, relative to a bare window", 1.5, AgainstBareWindow),
        new("time to a returning player's home page, relative to a bare window", 12, HomeAgainstBareWindow),
        new("% of a core used by the idle login page", 3, () => StillPage(window => window.WaitFor("UILoginPage"))),
        new("% of a core used by the idle home page", 3, () => StillPage(CloseOffer, "--guest")),
    ];

    /// <summary>Runs the two alternately, so that both see the same machine load, and compares their best times.</summary>
    static double AgainstBareWindow()
    {
        using var display = new VirtualDisplay();
        var best = (Game: double.MaxValue, Bare: double.MaxValue);
        for (var i = 0; i < Starts; i++)
        {
            using var data = new DataFolder();
            best = (Math.Min(best.Game, FirstPicture(display, game, "--data", data.Name)), Math.Min(best.Bare, FirstPicture(display, "BareWindow")));
        }
        return best.Game / best.Bare;
    }

    /// <summary>The player has an account and a club, and the built-in server has a saved world.</summary>
    static double HomeAgainstBareWindow()
    {
        using var display = new VirtualDisplay();
        using var data = new DataFolder();
        TimeToHome(display, "--data", data.Name, "--guest");
        var best = (Game: double.MaxValue, Bare: double.MaxValue);
        for (var i = 0; i < Starts; i++)
            best = (Math.Min(best.Game, TimeToHome(display, "--data", data.Name)), Math.Min(best.Bare, FirstPicture(display, "BareWindow")));
        return best.Game / best.Bare;
    }

    /// <summary>Seconds from the start of the process. The game is then quit, as a player would.</summary>
    static double TimeToHome(VirtualDisplay display, params string[] options)
    {
        var began = Stopwatch.GetTimestamp();
        using var window = new RealWindow(display, game, options);
        window.WaitFor(HomeIsOpen);
        var taken = Stopwatch.GetElapsedTime(began).TotalSeconds;
        window.End();
        while (!display.IsBlack)
            Thread.Sleep(1);
        return taken;
    }

    /// <summary>A new player's home page opens with an offer.</summary>
    static void CloseOffer(RealWindow window)
    {
        window.WaitFor("UIPromoPopup is open");
        window.Press("Escape");
        window.WaitFor("UIPromoPopup is closed");
    }

    static double StillPage(Action<RealWindow> open, params string[] options)
    {
        using var display = new VirtualDisplay();
        using var data = new DataFolder();
        using var window = new RealWindow(display, game, ["--data", data.Name, .. options]);
        open(window);
        // The JIT compiler keeps working for a few seconds after start-up.
        Thread.Sleep(someTime);
        var before = window.ProcessorTime;
        Thread.Sleep(someTime);
        return (window.ProcessorTime - before) / someTime * 100;
    }

    /// <summary>Seconds until the first frame is visible.</summary>
    static double FirstPicture(VirtualDisplay display, string file, params string[] options)
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, file), options) { RedirectStandardOutput = true };
        start.Environment["DISPLAY"] = display.Name;
        start.Environment["SDL_VIDEO_DRIVER"] = "x11";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        var began = Stopwatch.GetTimestamp();
        using var program = Process.Start(start)!;
        while (display.IsBlack)
        {
            if (program.HasExited)
                throw new InvalidOperationException($"{file} ended without a picture");
            Thread.Sleep(1);
        }

        var taken = Stopwatch.GetElapsedTime(began).TotalSeconds;
        program.Kill();
        program.WaitForExit();
        while (!display.IsBlack)
            Thread.Sleep(1);
        return taken;
    }

    sealed class DataFolder : IDisposable
    {
        public string Name { get; } = Directory.CreateTempSubdirectory("start-").FullName;

        public void Dispose() => Directory.Delete(Name, true);
    }
}
