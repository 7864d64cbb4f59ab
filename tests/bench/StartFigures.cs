/*
 * Compares how fast the game and a bare window get a first picture onto the same virtual display.
 * Each round starts both, one after the other, and the figure is the ratio of their best times. A
 * picture is whatever makes the display not black, so FirstPicture returns only when the display
 * is black again.
 */
using System.Diagnostics;
using Gridora.Tests.Session;

namespace Gridora.Tests.Bench;

/// <summary>What the program costs that is started and then left alone.</summary>
static class StartFigures
{
    const int Starts = 12;

    public static Figure[] All { get; } =
    [
        new("start to the first picture, against a bare window", 1.5, AgainstBareWindow),
    ];

    /// <summary>In turns, so that both meet the same machine; the best time of each stands for it.</summary>
    static double AgainstBareWindow()
    {
        using var display = new VirtualDisplay();
        var best = (Game: double.MaxValue, Bare: double.MaxValue);
        for (var i = 0; i < Starts; i++)
        {
            // A new folder for each start, so that none finds data saved by an earlier one. It is
            // deleted after FirstPicture has waited for the program's end.
            using var data = new DataFolder();
            best = (Math.Min(best.Game, FirstPicture(display, "Gridora", "--data", data.Name)), Math.Min(best.Bare, FirstPicture(display, "BareWindow")));
        }
        // Best times of 0.6 s and 0.5 s, for example, give 1.2, which is within the limit of 1.5.
        return best.Game / best.Bare;
    }

    /// <summary>Seconds until something is to be seen.</summary>
    internal static double FirstPicture(VirtualDisplay display, string file, params string[] options)
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, file), options) { RedirectStandardOutput = true };
        start.Environment["DISPLAY"] = display.Name;
        start.Environment["SDL_VIDEO_DRIVER"] = "x11";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        var began = Stopwatch.GetTimestamp();
        using var program = Process.Start(start)!;
        while (display.IsBlack)
        {
            // Without this check, a program that dies before it draws would leave the loop waiting
            // forever.
            if (program.HasExited)
                throw new InvalidOperationException($"{file} ended without a picture");
            Thread.Sleep(1);
        }

        // Taken before the kill, so that shutting down does not count.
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
