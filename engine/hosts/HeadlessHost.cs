using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// Runs the game without a window, with a manually stepped clock and input from code. The loop and the drawing are the same as in the real
/// program. Only one host can run in a process at a time.
/// </summary>
public sealed class HeadlessHost : IDisposable
{
    const float Usual = 1 / 60f;

    readonly GameLoop loop;
    readonly DirectoryInfo? ownFolder;
    bool ended;

    /// <summary>Stores its data in the given folder, or else in a temporary one that is deleted with the host.</summary>
    public HeadlessHost(int width = 540, int height = 960, Action? before = null, string? data = null)
    {
        if (data is null)
            ownFolder = Directory.CreateTempSubdirectory("host-");
        if (!Files.Open(data ?? ownFolder!.FullName, out var problem))
            throw new IOException(problem);
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("en-US");
        Log.ClearErrors();
        Chance.Seed = 1;
        Reminders.Show = Reminders.WriteToLog;
        Platform = new HeadlessPlatform(width, height);
        before?.Invoke();
        loop = new GameLoop(Platform);
    }

    public HeadlessPlatform Platform { get; }

    /// <summary>Called before each stepped frame.</summary>
    public Action? BeforeStep { get; set; }

    /// <summary>Painting takes most of a frame's time. While it is off, everything else runs as usual.</summary>
    public bool Paints
    {
        get => !Renderer.Deferred;
        set => Renderer.Deferred = !value;
    }

    /// <summary>Runs one frame of exactly the given duration.</summary>
    public void Step(float seconds = Usual)
    {
        if (ended)
            return;
        BeforeStep?.Invoke();
        Platform.Advance(seconds);
        if (!loop.Frame())
            Quit();
    }

    public void Steps(int frames, float seconds = Usual)
    {
        for (var i = 0; i < frames; i++)
            Step(seconds);
    }

    /// <summary>Runs frames until the condition is true. Throws after <paramref name="atMost"/> simulated seconds.</summary>
    public void RunUntil(Func<bool> test, float atMost = 10)
    {
        var end = Time.Real + atMost;
        while (!test())
        {
            if (ended || Time.Real > end)
                throw new TimeoutException($"The condition was not met within {atMost} s");
            Step();
        }
    }

    /// <summary>Like <see cref="RunUntil"/>, but in real time: for waiting on another program.</summary>
    public void RunReal(Func<bool> test, float atMost = 60)
    {
        var began = Stopwatch.GetTimestamp();
        Platform.RealTime = true;
        try
        {
            while (!test())
            {
                if (!loop.Frame() || Stopwatch.GetElapsedTime(began).TotalSeconds > atMost)
                    throw new TimeoutException($"The condition was not met within {atMost} s");
            }
        }
        finally
        {
            Platform.RealTime = false;
        }
    }

    public void Down(Vector2 place, int id = 0) => Send(new InputEvent.PointerDown(id, place.X, place.Y));

    public void Down(Node node, int id = 0) => Down(PlaceOf(node), id);

    public void Move(Vector2 place, int id = 0) => Send(new InputEvent.PointerMove(id, place.X, place.Y));

    public void Up(Vector2 place, int id = 0) => Send(new InputEvent.PointerUp(id, place.X, place.Y));

    /// <summary>Presses, waits a few frames and releases.</summary>
    public void Tap(Vector2 place, int id = 0)
    {
        Down(place, id);
        Steps(3);
        Up(place, id);
    }

    /// <summary>Taps the centre of a node. Throws if something else covers it.</summary>
    public void Tap(Node node, int id = 0) => Tap(PlaceOf(node), id);

    public void Drag(Vector2 from, Vector2 to, float seconds = 0.2f, int id = 0)
    {
        Down(from, id);
        var frames = Math.Max(1, (int)(seconds / Usual));
        for (var i = 1; i <= frames; i++)
            Move(Vector2.Lerp(from, to, i / (float)frames), id);
        Up(to, id);
    }

    public void Wheel(Vector2 place, float up, float right = 0) => Send(new InputEvent.Wheel(place.X, place.Y, right, up));

    public void Back() => Send(new InputEvent.Back());

    public void Type(string text) => Send(new InputEvent.Typed(text));

    public void Press(Key key, KeyModifiers modifiers = KeyModifiers.None) => Send(new InputEvent.KeyDown(key, modifiers, false));

    public void Pause() => Send(new InputEvent.Minimized());

    public void Resume() => Send(new InputEvent.Restored());

    public void Focus(bool on) => Send(new InputEvent.Focused(on));

    public void Resize(int width, int height)
    {
        Platform.Resize(width, height);
        Step();
    }

    /// <summary>Simulates a low-memory warning.</summary>
    public void LowMemory()
    {
        Device.MemoryLow?.Invoke();
        Step();
    }

    /// <summary>Saves the last drawn frame as a PNG file.</summary>
    public void Shot(string file)
    {
        using var image = Platform.Shot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    public void Quit()
    {
        if (ended)
            return;
        ended = true;
        loop.End();
    }

    public void Dispose()
    {
        Quit();
        // Reset on dispose rather than on construction, because nodes may be created before the host.
        Statics.Reset();
        Log.ClearErrors();
        Platform.Dispose();
        try
        {
            ownFolder?.Delete(true);
        }
        catch (IOException)
        {
            // An aborted download may still be cleaning up in the folder.
        }
    }

    void Send(InputEvent e)
    {
        Platform.Send(e);
        Step();
    }

    static Vector2 PlaceOf(Node node)
    {
        Renderer.Prepare();
        var place = node.Rect.ScreenCentre;
        var hit = Input.Hit(place);
        for (var n = hit; n is not null; n = n.Parent)
            if (n == node)
                return place;
        for (var n = node; n is not null; n = n.Parent)
            if (n == hit)
                return place;
        throw new InvalidOperationException($"{node.Path} can't be reached at {place}: the pointer hits {hit?.Path ?? "nothing"}");
    }
}
