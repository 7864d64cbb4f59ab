using Gridora.App;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Platform;
using Gridora.Server;
using Gridora.Start;

Device.AppId = "gridora";
if (Options.Read(args, out var problem) is not { } options || !Files.Open(options.Data ?? Files.UserFolder(Device.AppId), out problem))
{
    Console.Error.WriteLine(problem);
    return 2;
}

var world = new ServerOptions
{
    DataFolder = Path.Combine(Files.Data, "world"),
    ConfigurationFolder = Path.Combine(Files.Shipped, "configuration"),
    MatchDay = TimeSpan.FromSeconds(options.MatchDay),
    Switchboard = options.Switchboard,
    Log = Log.Warning,
};
IPlatform platform;
GameServer? server;
try
{
    if (options.Server)
    {
        await StandaloneServer.Run(world);
        return 0;
    }

    // The window belongs to this thread, so nothing is awaited from here on.
    var fonts = Task.Run(() => Fonts.Load(Path.Combine(Files.Shipped, "fonts")));
    CoreHooks.Register();
    Fonts.InstalledFolders.AddRange(Device.FontFolders);
    platform = options.NoWindow ? HeadlessPlatform.ForProgram() : new SdlPlatform("Gridora");

    // Show something as early as possible; the server starts in the background.
    Opening.ShowGround(platform);
    var starting = options.Host is null ? Task.Run(() => GameServer.Start(world)) : null;
    fonts.Wait();
    Opening.ShowName(platform);
    server = starting?.GetAwaiter().GetResult();
}
catch (PlatformNotSupportedException noDisplay)
{
    Console.Error.WriteLine($"{noDisplay.Message} Without one, use --no-window.");
    return 1;
}
catch (IOException unreadable)
{
    Console.Error.WriteLine(unreadable.Message);
    return 1;
}

GameAddresses.UseServer(options.Host ?? "127.0.0.1", server?.TcpPort ?? options.Port, server?.HttpPort ?? options.HttpPort);
if (server is not null && options.Switchboard)
    Console.WriteLine($"http://127.0.0.1:{server.HttpPort}/switchboard");
Utils.AppLinks.AppLinkReward = options.Link;
OpenedFrom.Reminder = options.Reminder is { } id ? Reminders.Find(id) : null;

using (platform)
{
    var loop = new GameLoop(platform);
    GameScenes.Start(options.Guest);
    while (loop.Frame())
    {
    }

    loop.End();
}

server?.DisposeAsync().AsTask().GetAwaiter().GetResult();
return 0;
