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
if (options.Server)
{
    await Alone.Run(world);
    return 0;
}

// The server starts while the window opens.
var server = options.Host is null ? GameServer.Start(world) : null;
CoreHooks.Register();
Fonts.Load(Path.Combine(Files.Shipped, "fonts"));
Fonts.InstalledFolders.AddRange(Device.FontFolders);
IPlatform platform;
try
{
    platform = options.NoWindow ? HeadlessPlatform.ForProgram() : new SdlPlatform("Gridora");
}
catch (PlatformNotSupportedException noDisplay)
{
    Console.Error.WriteLine($"{noDisplay.Message} Without one, use --no-window.");
    return 1;
}

using (platform)
{
    var loop = new GameLoop(platform);
    if (server?.GetAwaiter().GetResult() is { } local)
    {
        GameAddresses.UseServer("127.0.0.1", local.TcpPort, local.HttpPort);
        if (options.Switchboard)
            Console.WriteLine($"http://127.0.0.1:{local.HttpPort}/switchboard");
    }
    else
        GameAddresses.UseServer(options.Host!, options.Port, options.HttpPort);
    Utils.AppLinks.AppLinkReward = options.Link;
    OpenedFrom.Reminder = options.Reminder is { } id ? Reminders.Find(id) : null;
    GameScenes.Start(options.Guest);
    while (loop.Frame())
    {
    }

    loop.End();
}

server?.Result.DisposeAsync().AsTask().GetAwaiter().GetResult();
return 0;
