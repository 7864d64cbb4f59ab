using System.Diagnostics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// A machine without window and sound. Tests move its clock and make its events by hand;
/// with <see cref="RealTime"/> on it runs by the true clock.
/// </summary>
public sealed class HeadlessPlatform : IPlatform
{
    readonly List<InputEvent> waiting = [];
    readonly SilentAudio audio = new();
    readonly FramePace pace = new();
    SKSurface picture;
    EndSignals? signals;
    DateTimeOffset zeroHour = new(2026, 1, 1, 12, 0, 0, TimeSpan.Zero);
    double seconds;
    long? turnedOn;

    public HeadlessPlatform(int width = 540, int height = 960)
    {
        picture = NewPicture(width, height);
    }

    /// <summary>One that runs the true program until the system tells it to end.</summary>
    public static HeadlessPlatform ForProgram()
    {
        var platform = new HeadlessPlatform { RealTime = true, WallClock = DateTimeOffset.Now };
        platform.signals = new EndSignals(() => platform.Send(new InputEvent.CloseWanted()));
        return platform;
    }

    public SKSizeI PixelSize { get; private set; }

    public float Density { get; set; } = 1;

    public double RealSeconds => seconds + (turnedOn is { } began ? Stopwatch.GetElapsedTime(began).TotalSeconds : 0);

    /// <summary>Moves on with <see cref="RealSeconds"/> from whatever it is set to.</summary>
    public DateTimeOffset WallClock
    {
        get => zeroHour.AddSeconds(RealSeconds);
        set => zeroHour = value.AddSeconds(-RealSeconds);
    }

    /// <summary>Whether time passes by itself. Off at first.</summary>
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

    /// <summary>Where text is being typed, if anywhere.</summary>
    public SKRectI? TypingArea { get; private set; }

    /// <summary>Addresses that were handed to the browser.</summary>
    public List<Uri> Opened { get; } = [];

    public IAudioDevice Audio => audio;

    /// <summary>Lets time pass, and with it the sound.</summary>
    public void Advance(double seconds)
    {
        this.seconds += seconds;
        audio.AdvanceTo(RealSeconds, false);
    }

    /// <summary>Makes an event happen; from any thread.</summary>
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

    /// <summary>What was drawn last.</summary>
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
