using System.Diagnostics;
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Server;
using Gridora.Start;
using Gridora.Ui;

namespace Gridora.Tests.Competitions;

/// <summary>
/// The whole game with a guest at home, and a real server whose season passes in step with the game's clock: both move only
/// when the test lets them, however fast the machine is.
/// </summary>
sealed class SeasonHost : IDisposable
{
    const float Step = 0.25f;
    const float Frame = 1 / 60f;
    static readonly TimeSpan patience = TimeSpan.FromMinutes(1);
    static readonly DateTimeOffset begin = new(2026, 3, 14, 12, 0, 0, TimeSpan.Zero);

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("season-");
    readonly WorldClock clock = new(begin, speed: 0);
    readonly TimeSpan matchDay;
    GameServer? server;
    (int Tcp, int Http) ports;
    uint lastPong;
    int openRequests;

    public SeasonHost(int secondsADay = 480)
    {
        matchDay = TimeSpan.FromSeconds(secondsADay);
        Host = new HeadlessHost(540, 960, CoreHooks.Register, Path.Combine(folder.FullName, "game")) { Platform = { WallClock = begin } };
        if (Fonts.All.Count == 0)
            Fonts.Load(Path.Combine(Files.Shipped, "fonts"));
        StartServer();
        GameScenes.Start(asGuest: true);
        Wait(() => UIWrapper.CurrentPage is UIMainPage && Home.osa.Data is { Count: > 0 });
        Network.SubscribeToResponse<PongMessage>(m => lastPong = m.Pong.Id);
        Managers.Get<MatchesManager>()!.OnVisibleMatchesRequested += () => openRequests++;
        Managers.Get<MatchesManager>()!.OnMatchesResponseReceived += () => openRequests--;
    }

    public HeadlessHost Host { get; }

    static bool IsConnected => Network.Tcp is { IsConnected: true };

    public static UIMainPage Home => (UIMainPage)UIWrapper.CurrentPage!;

    /// <summary>The match on top of the list, as the player sees it.</summary>
    public static UIMatchItem Top => Home.osa.VisibleRow(0)!.Root.Get<UIMatchItem>()!;

    /// <summary>A match's score and in how many plays the first team is ahead, by the server's own records.</summary>
    public (string Score, int Leads) Look(string match) => server!.World.Do(() =>
    {
        var record = server.World.Records.Get<Match>(match);
        return ($"{record.AwayScore} - {record.HomeScore}", Match.PlayCount - record.HomeLeads);
    });

    public void StartServer()
    {
        server = GameServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(folder.FullName, "world"),
            ConfigurationFolder = Path.Combine(Files.Shipped, "configuration"),
            TcpPort = ports.Tcp,
            HttpPort = ports.Http,
            Clock = clock,
            MatchDay = matchDay,
            Seed = 3,
            Silence = TimeSpan.FromDays(1),
        }).GetAwaiter().GetResult();
        ports = (server.TcpPort, server.HttpPort);
        GameAddresses.UseServer("127.0.0.1", ports.Tcp, ports.Http);
    }

    public void StopServer()
    {
        server?.DisposeAsync().AsTask().GetAwaiter().GetResult();
        server = null;
        openRequests = 0;
    }

    /// <summary>Lets time pass on both sides. Afterwards the game has heard all that the server had to say.</summary>
    public void Pass(float seconds)
    {
        for (var left = seconds; left > 0;)
        {
            // The line needs real time to come back, so the game must not run ahead of it.
            var step = server is null || IsConnected ? Step : Frame;
            left -= step;
            if (server is null)
                clock.Advance(TimeSpan.FromSeconds(step));
            else
                server.Advance(TimeSpan.FromSeconds(step));
            Host.Step(step);
            if (server is null)
                continue;
            if (IsConnected)
                HearAll();
            else
                Thread.Sleep(1);
        }
    }

    /// <summary>Passes time until something is so.</summary>
    public void PassUntil(Func<bool> test, float atMost)
    {
        for (var passed = 0f; !test(); passed += Step)
        {
            Assert.True(passed < atMost, $"It did not happen within {atMost} s");
            Pass(Step);
        }
    }

    public void Dispose()
    {
        Host.Quit();
        var errors = Log.Errors;
        Host.Dispose();
        StopServer();
        folder.Delete(true);
        Assert.True(errors.Count == 0, string.Join("\n", errors));
    }

    /// <summary>Whatever the server has sent before its answer has arrived with it.</summary>
    void HearAll()
    {
        var ping = lastPong + 1_000_000;
        Network.GetMessage<PingMessage>()!.Send(ping);
        Wait(() => lastPong == ping && openRequests <= 0 || !IsConnected);
        lastPong = 0;
    }

    /// <summary>Waits for another thread, while no time passes in the game.</summary>
    void Wait(Func<bool> test)
    {
        var began = Stopwatch.GetTimestamp();
        while (!test())
        {
            Assert.True(Stopwatch.GetElapsedTime(began) < patience, "The server does not answer");
            Host.Step(UIWrapper.CurrentPage is UIMainPage ? 0 : Frame);
        }
    }
}
