using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Gridora.Tests.Session;

/// <summary>
/// A program of ours in a window, used as a person would: by mouse and keys. What it does is read from its log;
/// nothing here waits for a time, only for marks in there.
/// </summary>
public sealed partial class RealWindow : IPlayedGame, IDisposable
{
    const int Terminate = 15;

    /// <summary>Only a program that hangs takes so long.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    readonly VirtualDisplay display;
    readonly Process program;
    readonly List<string> log = [];
    readonly string window;
    int read;

    public RealWindow(VirtualDisplay display, string file, string[] options, params (string Name, string Value)[] environment)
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
        program.OutputDataReceived += (_, line) => Note(line.Data);
        program.ErrorDataReceived += (_, line) => Note(line.Data);
        program.BeginOutputReadLine();
        program.BeginErrorReadLine();
        window = Use("search", "--sync", "--onlyvisible", "--name", "^Gridora$").Trim();
    }

    public string[] Errors
    {
        get
        {
            lock (log)
                return [.. log.Where(line => ErrorLine().IsMatch(line))];
        }
    }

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

                var left = patience - Stopwatch.GetElapsedTime(began);
                if (program.HasExited || left <= TimeSpan.Zero || !Monitor.Wait(log, left))
                    throw new TimeoutException($"'{mark}' did not come. {Picture()} The log ends with:\n{string.Join('\n', log.TakeLast(20))}");
            }
        }
    }

    /// <summary>No faster than a hand: two clicks at once count as one.</summary>
    public void Click(float x, float y) => Use("mousemove", "--window", window, Pixel(x), Pixel(y), "sleep", "0.25", "click", "1");

    public void Drag(float fromX, float fromY, float toX, float toY) =>
        Use(["mousemove", "--window", window, Pixel(fromX), Pixel(fromY), "mousedown", "1", "mousemove", "--window", window, Pixel(toX), Pixel(toY), "mouseup", "1"]);

    public void Wheel(bool up) => Use("click", up ? "4" : "5");

    public void Type(string text) => Use("type", text);

    /// <summary>Presses a key by its name on X11, such as Escape or ctrl+v.</summary>
    public void Press(string key) => Use("key", key);

    public void PressEscape() => Press("Escape");

    public byte[] Look(SKRectI part)
    {
        var corner = Corner().Match(Use("getwindowgeometry", window));
        int Side(string name) => int.Parse(corner.Groups[name].Value, CultureInfo.InvariantCulture);
        var seen = SKRectI.Create(Side("x") + part.Left / 2, Side("y") + part.Top / 2, part.Width / 2, part.Height / 2);
        using var all = display.Pixels();
        using var pixels = new SKBitmap();
        return all.ExtractSubset(pixels, seen) ? pixels.Copy().Bytes : [];
    }

    public void Resize(int width, int height) => Use("windowsize", window, $"{width}", $"{height}");

    /// <summary>Asks the program to end and gives its exit code.</summary>
    public int End()
    {
        _ = Kill(program.Id, Terminate);
        if (!program.WaitForExit(patience))
            throw new TimeoutException("It does not end.");
        return program.ExitCode;
    }

    public void Dispose()
    {
        if (!program.HasExited)
            program.Kill(true);
        program.Dispose();
    }

    void Note(string? line)
    {
        lock (log)
        {
            if (line != null)
                log.Add(line);
            Monitor.PulseAll(log);
        }
    }

    string Picture()
    {
        var file = Path.Combine(Path.GetTempPath(), "gridora-window.png");
        display.Shot(file);
        return $"See {file}.";
    }

    /// <summary>The window is first 540 pixels wide.</summary>
    static string Pixel(float place) => (place / 2).ToString("0", CultureInfo.InvariantCulture);

    string Use(params string[] words)
    {
        var start = new ProcessStartInfo("xdotool", words) { RedirectStandardOutput = true, Environment = { ["DISPLAY"] = display.Name } };
        using var tool = Process.Start(start)!;
        var said = tool.StandardOutput.ReadToEnd();
        if (!tool.WaitForExit(patience) || tool.ExitCode != 0)
            throw new InvalidOperationException($"xdotool {string.Join(' ', words)} failed");
        return said;
    }

    [GeneratedRegex(@"Position: (?<x>\d+),(?<y>\d+)")]
    private static partial Regex Corner();

    [GeneratedRegex(@"^[0-9:.]+ error: ")]
    private static partial Regex ErrorLine();

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int Kill(int process, int signal);
}
