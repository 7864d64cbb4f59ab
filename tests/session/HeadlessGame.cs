/*
 * Runs the game in this process against a server started on the same data, and offers it through
 * IPlayedGame. The constructor redirects the static log, starts the server, creates the host,
 * points the game to the server's ports and only then starts the scenes. WaitFor runs the host
 * until a log line with the mark turns up. Input goes to the host after Place has turned its
 * coordinates over. Dispose gives the log back, so instances must not overlap.
 */
using System.Diagnostics;
using System.Numerics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Server;
using Gridora.Start;
using SkiaSharp;

namespace Gridora.Tests.Session;

/// <summary>The whole game without a window, with a server of its own. It runs by the true clock.</summary>
sealed class HeadlessGame : IPlayedGame, IDisposable
{
    const float Patience = 60;

    readonly List<string> log = [];
    /// <summary>
    /// Field initialisers run before the constructor's body, so this still holds the writer that
    /// Dispose puts back.
    /// </summary>
    readonly Action<string, string>? logBefore = Log.Written;
    readonly GameServer server;
    readonly HeadlessHost host;
    /// <summary>
    /// Index of the line after the furthest one found; it never moves back.
    /// </summary>
    int read;

    public HeadlessGame(string data)
    {
        Log.Written = (_, line) =>
        {
            // The server has threads of its own.
            lock (log)
                log.Add(line);
        };
        server = GameServer.Start(SessionWorld.At(data)).GetAwaiter().GetResult();
        if (Fonts.All.Count == 0)
            Fonts.Load(Path.Combine(Files.Shipped, "fonts"));
        host = new HeadlessHost(1080, 1920, CoreHooks.Register, data) { Platform = { WallClock = DateTimeOffset.Now } };
        GameAddresses.UseServer("127.0.0.1", server.TcpPort, server.HttpPort);
        GameScenes.Start();
    }

    public string[] Errors => [.. Log.Errors];

    public string WaitFor(string mark, bool ever = false)
    {
        string? found = null;
        host.RunReal(() => (found = Find(mark, ever ? 0 : read)) is not null, Patience);
        return found!;
    }

    public void Click(float x, float y) => host.Tap(Place(x, y));

    public void Drag(float fromX, float fromY, float toX, float toY) => host.Drag(Place(fromX, fromY), Place(toX, toY));

    public void PressEscape() => host.Back();

    public byte[] Look(SKRectI part)
    {
        Run(TimeSpan.Zero);
        using var shot = host.Platform.Shot();
        using var seen = SKBitmap.FromImage(shot);
        using var pixels = new SKBitmap();
        // The subset shares its memory and row length with the whole picture. Copying it gives
        // bytes of this part alone; a part outside the picture gives an empty array.
        return seen.ExtractSubset(pixels, part) ? pixels.Copy().Bytes : [];
    }

    /// <summary>Lets it go on for a while.</summary>
    public void Run(TimeSpan span)
    {
        var began = Stopwatch.GetTimestamp();
        host.RunReal(() => Stopwatch.GetElapsedTime(began) > span);
    }

    public void Shot(string file) => host.Shot(file);

    public void Dispose()
    {
        // The game goes before its server, and the log is restored last, so that lines written
        // during the shutdown still land here.
        host.Dispose();
        server.DisposeAsync().AsTask().GetAwaiter().GetResult();
        Log.Written = logBefore;
    }

    string? Find(string mark, int from)
    {
        lock (log)
        {
            var place = log.FindIndex(from, line => line.Contains(mark, StringComparison.Ordinal));
            // A miss gives -1, so 0 is compared and nothing changes. With read at 5, a match at 7
            // moves it to 8, while an earlier match at 2 leaves it at 5.
            read = Math.Max(read, place + 1);
            return place < 0 ? null : log[place];
        }
    }

    /// <summary>
    /// Pictures count Y from the top, the host from the bottom: 200 becomes 1720.
    /// </summary>
    static Vector2 Place(float x, float y) => new(x, 1920 - y);
}
