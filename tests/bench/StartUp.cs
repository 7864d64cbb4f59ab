/*
 * Starts the program named by the first word, with the other words as its arguments, and measures
 * the seconds until the virtual display is no longer black or the program has exited. The
 * processor time goes to Cpu, which the next call overwrites.
 */
using System.Diagnostics;
using Gridora.Tests.Session;

namespace Gridora.Tests.Bench;

static class StartUp
{
    public static double Cpu;

    public static double Seconds(VirtualDisplay display, params string[] words)
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, words[0]), words[1..]) { RedirectStandardOutput = true };
        start.Environment["DISPLAY"] = display.Name;
        start.Environment["SDL_VIDEO_DRIVER"] = "x11";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        var began = Stopwatch.GetTimestamp();
        using var program = Process.Start(start)!;
        while (display.IsBlack() && !program.HasExited)
            Thread.Sleep(1);
        var taken = Stopwatch.GetElapsedTime(began).TotalSeconds;
        Cpu = program.TotalProcessorTime.TotalSeconds;
        program.Kill();
        program.WaitForExit();
        // The next call would otherwise take this program's last picture for its own.
        while (!display.IsBlack())
            Thread.Sleep(1);
        return taken;
    }
}
