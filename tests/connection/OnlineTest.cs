using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Server;
using Gridora.Tests.Core;
using Gridora.Tests.Session;

namespace Gridora.Tests.Connection;

/// <summary>Base class for tests that run the game's connection, configuration and texts, optionally against a real server.</summary>
public abstract class OnlineTest : CoreTest
{
    readonly DirectoryInfo world = Directory.CreateTempSubdirectory("world-");
    readonly Lockstep lockstep = new();
    GameServer? server;
    (int Tcp, int Http) ports;

    /// <summary>Records the screens shown to the player.</summary>
    protected RecordingScreens Shown { get; } = new();

    /// <summary>The folder that the server serves: the shipped configuration unless the test changes it.</summary>
    protected string Configuration { get; } = Directory.CreateTempSubdirectory("configuration-").FullName;

    protected FakeLoginFlow LoginFlow { get; private set; } = null!;

    protected static ReconnectionManager Reconnection => Managers.Get<ReconnectionManager>()!;

    protected static LocalizationManager Texts => Managers.Get<LocalizationManager>()!;

    protected static ConfigurationManager Settings => Managers.Get<ConfigurationManager>()!;

    protected static bool IsOnline =>
        Managers.Get<StartupFlowManager>()!.StartupFlowInit && !Reconnection.IsReconnecting && Network.Tcp!.IsConnected;

    /// <summary>Builds the start-up scene, which logs a returning player in automatically.</summary>
    protected void Begin(IdSource lastUsed = IdSource.Guest)
    {
        // If no server was started, port 1 is used, where nothing listens.
        GameAddresses.UseServer("127.0.0.1", Math.Max(1, ports.Tcp), Math.Max(1, ports.Http));
        Device.VersionNumber = 100;
        ServiceImplementationHolder<IConnectionScreens>.Implementation = Shown;
        Scenes.Define("preloader", scene =>
        {
            CoreObjects.AddTo(scene, [new ServerDatabase { GameAddresses.Server }]);
            ConnectionObjects.AddTo(scene);
            ConfigurationObjects.AddTo(scene);
            var managers = scene.Child("managers");
            LoginFlow = managers.Add<FakeLoginFlow>(p => p.LastUsedIdSource = lastUsed);
            managers.AddModule<StartupFlowManager>(d => d.loginFlow = LoginFlow);
        });
        Scenes.LoadScene("preloader");
        Host.Step();
    }

    /// <summary>Starts the server, or restarts it on the same ports with the same data.</summary>
    protected void StartServer()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(Files.Shipped, "configuration")))
            if (!File.Exists(Path.Combine(Configuration, Path.GetFileName(file))))
                File.Copy(file, Path.Combine(Configuration, Path.GetFileName(file)));
        server = GameServer.Start(new ServerOptions
        {
            DataFolder = world.FullName,
            ConfigurationFolder = Configuration,
            TcpPort = ports.Tcp,
            HttpPort = ports.Http,
            Switchboard = true,
            Clock = new WorldClock(WallClock.UtcNow, speed: 0),
            Seed = 1,
            OnAccepted = lockstep.OnAccepted,
            LoginTimeout = TimeSpan.FromDays(1),
        }).GetAwaiter().GetResult();
        ports = (server.TcpPort, server.HttpPort);
    }

    /// <summary>From now on, each stepped frame first waits for the replies to everything sent so far.</summary>
    protected void UseLockstep() => lockstep.Attach(Host);

    protected void StopServer()
    {
        server?.DisposeAsync().AsTask().GetAwaiter().GetResult();
        server = null;
    }

    /// <summary>Sends a switchboard command to the server, such as "version?version=1005".</summary>
    protected void Switch(string what)
    {
        using var web = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        web.PostAsync($"http://127.0.0.1:{ports.Http}/switchboard/{what}", null).GetAwaiter().GetResult().EnsureSuccessStatusCode();
    }

    public override void Dispose()
    {
        base.Dispose();
        StopServer();
        world.Delete(true);
        Directory.Delete(Configuration, true);
        GC.SuppressFinalize(this);
    }
}
