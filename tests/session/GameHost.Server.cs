using System.Net;
using System.Text.Json.Nodes;
using Gridora.Connection;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Server;
using World = Gridora.Server.World;

namespace Gridora.Tests.Session;

// The server side of the host.
public sealed partial class GameHost
{
    static readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false, PooledConnectionLifetime = TimeSpan.Zero });

    readonly WorldClock clock = new(new DateTimeOffset(2026, 3, 14, 12, 0, 0, TimeSpan.Zero), speed: 0);
    readonly List<OtherPlayer> otherPlayers = [];
    GameServer? server;
    (int Tcp, int Http) ports;

    /// <summary>The id of the player who is signed in.</summary>
    public string PlayerId => PlayerData.UserInfo.UserId;

    string ConfigurationFolder => Path.Combine(folder.FullName, "configuration");

    /// <summary>The server, once it has handled what the game has sent.</summary>
    GameServer Server
    {
        get
        {
            lockstep.WaitForConnection();
            return server ?? throw new InvalidOperationException("The server is stopped");
        }
    }

    /// <summary>Starts the server again after <see cref="StopServer"/>, with the same data folder and ports.</summary>
    public void StartServer()
    {
        server = GameServer.Start(new ServerOptions
        {
            DataFolder = ServerFolder,
            ConfigurationFolder = CopyConfiguration(ConfigurationFolder),
            PackBundles = PackBundles,
            TcpPort = ports.Tcp,
            HttpPort = ports.Http,
            Switchboard = true,
            Tutorial = options.Tutorial,
            Clock = clock,
            MatchDay = options.MatchDay,
            Seed = options.Seed,
            LoginTimeout = TimeSpan.FromDays(1),
            Silence = TimeSpan.FromDays(1),
            OnAccepted = lockstep.OnAccepted,
            Log = line => Log.Error("server: " + line),
        }).GetAwaiter().GetResult();
        ports = (server.TcpPort, server.HttpPort);
        server.World.Feature<RewardsFeature>().OffersLiveReward = options.LiveReward;
        server.World.Feature<SpinsFeature>().DrawsMinigames = options.Minigames;
        server.World.Feature<PublisherFeature>().AnnouncesSeasons = options.Prompts;
    }

    /// <summary>Starts a second server, whose clock stands still. The caller directs the game to it, and ends it with <see cref="Stop"/>.</summary>
    public GameServer StartOtherServer(string dataFolder) => GameServer.Start(new ServerOptions
    {
        DataFolder = dataFolder,
        ConfigurationFolder = Path.Combine(Files.Shipped, "configuration"),
        Clock = new WorldClock(clock.GetUtcNow(), speed: 0),
        Seed = options.Seed + 1,
        LoginTimeout = TimeSpan.FromDays(1),
        Silence = TimeSpan.FromDays(1),
        OnAccepted = lockstep.OnAccepted,
    }).GetAwaiter().GetResult();

    public static void Stop(GameServer server) => server.DisposeAsync().AsTask().GetAwaiter().GetResult();

    public void StopServer()
    {
        lockstep.WaitForConnection();
        otherPlayers.ForEach(player => player.Dispose());
        otherPlayers.Clear();
        if (server is not null)
            Stop(server);
        server = null;
    }

    /// <summary>Closes the game's connection without a Disconnect message, like a network failure.</summary>
    public void DropConnection() => DropConnection(losesReplies: false);

    /// <param name="losesReplies">Whether messages that the game has not received yet are lost.</param>
    public void DropConnection(bool losesReplies)
    {
        CutConnection();
        if (losesReplies)
            Gridora.Connection.Network.Tcp!.Transport.LoseMessages();
        Host.Step(0);
    }

    /// <summary>Like <see cref="DropConnection()"/>, but the game notices it only in its next frame, after the player's input.</summary>
    public void CutConnection()
    {
        OnServer(world => world.Online[PlayerId]).End();
        lockstep.WaitForClose();
    }

    /// <summary>Returns the seconds by which the network delays the next reply; null delivers each in the next frame.</summary>
    public Func<float>? Latency
    {
        get => lockstep.Latency;
        set => lockstep.Latency = value;
    }

    /// <summary>Replaces <see cref="Latency"/> for HTTP responses, so that messages can overtake them.</summary>
    public Func<float>? HttpLatency
    {
        get => lockstep.HttpLatency;
        set => lockstep.HttpLatency = value;
    }

    /// <summary>Runs the action while the server's messages are held back, as by a slow network.</summary>
    public void BeforeReplies(Action action)
    {
        lockstep.HoldsMessages = true;
        action();
        lockstep.HoldsMessages = false;
    }

    /// <summary>Refuses the game's HTTP requests from now on, or accepts them again.</summary>
    public void RefuseHttp(bool refuses) => GameAddresses.UseServer("127.0.0.1", ports.Tcp, refuses ? 1 : ports.Http);

    /// <summary>Posts a switchboard command such as "status?word=503", and lets the game receive what it causes.</summary>
    public void Switchboard(string command)
    {
        if (!TrySwitchboard(command))
            throw Failure($"The switchboard refused {command}.");
    }

    /// <summary>False if the server refuses the command as not possible now.</summary>
    public bool TrySwitchboard(string command)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"http://127.0.0.1:{Server.HttpPort}/switchboard/{command}");
        using var response = http.Send(request);
        if (!response.IsSuccessStatusCode && response.StatusCode != HttpStatusCode.BadRequest)
            throw Failure($"The switchboard answered {command} with {response.StatusCode}.");
        Settle();
        return response.IsSuccessStatusCode;
    }

    /// <summary>Announces a new configuration: the shipped one with an edited sheet. The game applies it on the free home page.</summary>
    public void PublishSheet(string sheet, Action<JsonArray> edit)
    {
        var version = OnServer(world => world.Content.Version) + 1;
        var file = Path.Combine(CopyConfiguration(Path.Combine(ConfigurationFolder, $"{version}")), "configuration.json");
        var configuration = JsonNode.Parse(File.ReadAllText(file))!;
        edit(configuration["gameConfig"]![sheet]!.AsArray());
        File.WriteAllText(file, configuration.ToJsonString());
        Switchboard($"version?version={version}");
    }

    /// <summary>Reads or changes the world in one transaction. The game receives what it sends during the next <see cref="Pass"/>.</summary>
    internal T OnServer<T>(Func<World, T> transaction) => Server.World.Do(() => transaction(Server.World));

    internal void OnServer(Action<World> transaction) => Server.World.Do(() => transaction(Server.World));

    /// <summary>Signs in a second, protocol-only client: a new guest, or the owner of the token.</summary>
    internal OtherPlayer ConnectOtherPlayer(string token = "")
    {
        var player = new OtherPlayer(Server.TcpPort, token, Settle);
        otherPlayers.Add(player);
        return player;
    }

    static string CopyConfiguration(string target)
    {
        Directory.CreateDirectory(target);
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Files.Shipped, "configuration")))
            File.Copy(file, Path.Combine(target, Path.GetFileName(file)), overwrite: true);
        return target;
    }

    /// <summary>The game's packer, but with the campaigns of another folder: null keeps the shipped ones, "" means none.</summary>
    internal static BundlePacker PackerFor(string category, string? campaigns) =>
        campaigns is not null && category.EndsWith(CampaignBundles.Name, StringComparison.Ordinal)
            ? new BundlePacker([new CampaignBundles(campaigns)], "test")
            : Start.Features.BundlePacker;

    void PackBundles(string category, DateTimeOffset now) =>
        PackerFor(category, options.Offers ? options.CampaignFolder : "").Pack(category, now);

    void AdvanceServer(TimeSpan span)
    {
        if (server is null)
            clock.Advance(span);
        else
            Server.Advance(span);
    }
}
