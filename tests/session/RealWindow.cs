using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Gridora.Tests.Session;

/// <summary>
/// One of our programs as a separate process in a window, driven by real mouse and keys. Tests wait for lines in its log,
/// never for a fixed time. Positions are in layout units: 1080 wide, from the upper left corner.
/// </summary>
public sealed partial class RealWindow : IDisposable
{
    const int Terminate = 15;

    /// <summary>Reached only by a program that hangs.</summary>
    static readonly TimeSpan timeout = TimeSpan.FromSeconds(60);

    readonly VirtualDisplay display;
    readonly Process program;
    readonly List<string> log = [];
    readonly string window;
    int read;

    public RealWindow(VirtualDisplay display, string file, string[] options, params (string Name, string? Value)[] environment)
    {
        this.display = display;
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, file), options) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = display.Name;
        start.Environment["SDL_VIDEO_DRIVER"] = "x11";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        start.Environment["LANG"] = "C.UTF-8";
        foreach (var (name, value) in environment)
            start.Environment[name] = value;
        program = Process.Start(start)!;
        program.OutputDataReceived += (_, line) => AddToLog(line.Data);
        program.ErrorDataReceived += (_, line) => AddToLog(line.Data);
        program.BeginOutputReadLine();
        program.BeginErrorReadLine();
        try
        {
            window = display.Xdotool("search", "--sync", "--onlyvisible", "--name", "^Gridora$").Trim();
        }
        catch (TimeoutException error)
        {
            Dispose();
            lock (log)
                throw new TimeoutException($"No window opened. The log ends with:\n{string.Join('\n', log.TakeLast(20))}", error);
        }
    }

    /// <summary>The CPU time that the program has used.</summary>
    public TimeSpan ProcessorTime
    {
        get
        {
            program.Refresh();
            return program.TotalProcessorTime;
        }
    }

    public string[] Errors
    {
        get
        {
            lock (log)
                return [.. log.Where(line => ErrorLine().IsMatch(line))];
        }
    }

    /// <summary>Waits for the next log line that contains the mark; with <paramref name="ever"/>, earlier lines count too.</summary>
    public string WaitFor(string mark, bool ever = false)
    {
        var began = Stopwatch.GetTimestamp();
        lock (log)
        {
            while (true)
            {
                if (log.FindIndex(ever ? 0 : read, line => line.Contains(mark, StringComparison.Ordinal)) is >= 0 and var found)
                {
                    read = Math.Max(read, found + 1);
                    return log[found];
                }

                var left = timeout - Stopwatch.GetElapsedTime(began);
                if (program.HasExited || left <= TimeSpan.Zero || !Monitor.Wait(log, left))
                    throw new TimeoutException($"'{mark}' did not come. {SaveScreenshot()} The log ends with:\n{string.Join('\n', log.TakeLast(20))}");
            }
        }
    }

    /// <summary>What follows the mark in the last log line that has it. <see cref="WaitFor"/> goes on from that line.</summary>
    public string LastValue(string mark)
    {
        lock (log)
        {
            var index = log.FindLastIndex(line => line.Contains(mark, StringComparison.Ordinal));
            read = index + 1;
            return log[index].Split(mark)[1];
        }
    }

    /// <summary>Pauses first, because buttons ignore a click that directly follows another.</summary>
    public void Click(float x, float y) => display.Xdotool("mousemove", "--window", window, Pixel(x), Pixel(y), "sleep", "0.25", "click", "1");

    public void Drag(float fromX, float fromY, float toX, float toY) =>
        display.Xdotool(["mousemove", "--window", window, Pixel(fromX), Pixel(fromY), "mousedown", "1", "mousemove", "--window", window, Pixel(toX), Pixel(toY), "mouseup", "1"]);

    public void Wheel(bool up) => display.Xdotool("click", up ? "4" : "5");

    public void Type(string text) => display.Xdotool("type", text);

    /// <summary>Presses a key by its name on X11, such as Escape or ctrl+v.</summary>
    public void Press(string key) => display.Xdotool("key", key);

    /// <summary>The current pixels of a part of the page.</summary>
    public byte[] Look(SKRectI part)
    {
        var corner = Corner().Match(display.Xdotool("getwindowgeometry", window));
        int Side(string name) => int.Parse(corner.Groups[name].Value, CultureInfo.InvariantCulture);
        var seen = SKRectI.Create(Side("x") + part.Left / 2, Side("y") + part.Top / 2, part.Width / 2, part.Height / 2);
        using var all = display.Pixels();
        using var pixels = new SKBitmap();
        return all.ExtractSubset(pixels, seen) ? pixels.Copy().Bytes : [];
    }

    public void Resize(int width, int height) => display.Xdotool("windowsize", window, $"{width}", $"{height}");

    /// <summary>Hides the window, which the game treats like minimising: that would need a window manager.</summary>
    public void Minimise() => display.Xdotool("windowunmap", window);

    /// <summary>Sends SIGTERM and returns the exit code.</summary>
    public int End()
    {
        _ = Kill(program.Id, Terminate);
        if (!program.WaitForExit(timeout))
            throw new TimeoutException("It does not end.");
        return program.ExitCode;
    }

    public void Dispose()
    {
        if (!program.HasExited)
            program.Kill(true);
        program.Dispose();
    }

    void AddToLog(string? line)
    {
        lock (log)
        {
            if (line != null)
                log.Add(line);
            Monitor.PulseAll(log);
        }
    }

    string SaveScreenshot()
    {
        var file = Path.Combine(Path.GetTempPath(), $"gridora-window-{program.Id}.png");
        display.Shot(file);
        return $"See {file}.";
    }

    /// <summary>The window starts 540 pixels wide.</summary>
    static string Pixel(float place) => (place / 2).ToString("0", CultureInfo.InvariantCulture);

    [GeneratedRegex(@"Position: (?<x>\d+),(?<y>\d+)")]
    private static partial Regex Corner();

    [GeneratedRegex(@"^[0-9:.]+ error: ")]
    private static partial Regex ErrorLine();

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int Kill(int process, int signal);
}
