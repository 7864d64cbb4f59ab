using System.Diagnostics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// A platform without window or sound. Tests step its clock and inject its events; with <see cref="RealTime"/> set, it runs in real time.
/// </summary>
public sealed class HeadlessPlatform : IPlatform
{
    readonly List<InputEvent> waiting = [];
    readonly SilentAudio audio = new();
    readonly FramePace pace = new();
    readonly double sleptBefore = SystemSleep.Seconds;
    SKSurface picture;
    EndSignals? signals;
    DateTimeOffset zeroHour = new(2026, 1, 1, 12, 0, 0, TimeSpan.Zero);
    double seconds, slept;
    long? turnedOn;

    public HeadlessPlatform(int width = 540, int height = 960)
    {
        picture = NewPicture(width, height);
    }

    /// <summary>Creates a platform that runs the real program in real time, until a termination signal arrives.</summary>
    public static HeadlessPlatform ForProgram()
    {
        var platform = new HeadlessPlatform { RealTime = true };
        platform.signals = new EndSignals(() => platform.Send(new InputEvent.CloseWanted()));
        return platform;
    }

    public SKSizeI PixelSize { get; private set; }

    public float Density { get; set; } = 1;

    public double RealSeconds => seconds + (turnedOn is { } began ? Stopwatch.GetElapsedTime(began).TotalSeconds : 0);

    public double SleptSeconds => IsProgram ? SystemSleep.Seconds - sleptBefore : slept;

    /// <summary>The machine's clock for the real program. Otherwise, it advances with the other two from the value last set.</summary>
    public DateTimeOffset WallClock
    {
        get => IsProgram ? DateTimeOffset.Now : zeroHour.AddSeconds(RealSeconds + slept);
        set => zeroHour = value.AddSeconds(-RealSeconds - slept);
    }

    /// <summary>Whether the clock follows real time. False by default.</summary>
    public bool RealTime
    {
        get => turnedOn != null;
        set
        {
            if (value == RealTime)
                return;
            seconds = RealSeconds;
            turnedOn = value ? Stopwatch.GetTimestamp() : null;
        }
    }

    public string Clipboard { get; set; } = "";

    public bool HandCursor { get; set; }

    /// <summary>The active text input area, if any.</summary>
    public SKRectI? TypingArea { get; private set; }

    /// <summary>The URLs passed to <see cref="OpenUrl"/>.</summary>
    public List<Uri> Opened { get; } = [];

    public IAudioDevice Audio => audio;

    bool IsProgram => signals != null;

    /// <summary>Advances the clock and the audio.</summary>
    public void Advance(double seconds)
    {
        this.seconds += seconds;
        audio.AdvanceTo(RealSeconds, false);
    }

    /// <summary>Simulates the machine's sleep.</summary>
    public void Sleep(double seconds) => slept += seconds;

    /// <summary>Queues an event. Thread-safe.</summary>
    public void Send(InputEvent e)
    {
        lock (waiting)
        {
            waiting.Add(e);
            Monitor.Pulse(waiting);
        }
    }

    public void Resize(int width, int height)
    {
        picture.Dispose();
        picture = NewPicture(width, height);
        Send(new InputEvent.Resized());
    }

    /// <summary>A snapshot of the last drawn frame.</summary>
    public SKImage Shot() => picture.Snapshot();

    public void Poll(List<InputEvent> events)
    {
        lock (waiting)
        {
            events.AddRange(waiting);
            waiting.Clear();
        }
    }

    public SKCanvas BeginPicture() => picture.Canvas;

    public void EndPicture(IReadOnlyList<SKRect>? changed = null) { }

    public void WaitForFrame(bool paused)
    {
        if (!RealTime)
            return;
        if (paused)
        {
            lock (waiting)
            {
                while (waiting.Count == 0)
                    Monitor.Wait(waiting);
            }
        }
        else
        {
            Thread.Sleep(TimeSpan.FromSeconds(pace.Next(RealSeconds, FramePace.Usual)));
        }
        audio.AdvanceTo(RealSeconds, paused);
    }

    public void SetIcon(SKBitmap icon) { }

    public void TypeInto(SKRectI? area) => TypingArea = area;

    public bool OpenUrl(Uri address)
    {
        if (!WebAddress.IsWeb(address))
            return false;
        Opened.Add(address);
        return true;
    }

    public void Dispose()
    {
        signals?.Dispose();
        picture.Dispose();
    }

    SKSurface NewPicture(int width, int height)
    {
        PixelSize = new SKSizeI(width, height);
        var surface = SKSurface.Create(new SKImageInfo(width, height), new SKSurfaceProperties(SKPixelGeometry.Unknown));
        surface.Canvas.Clear(SKColors.Black);
        return surface;
    }
}
