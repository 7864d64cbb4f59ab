using System.Runtime;
using Gridora.App;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Notifications.Local;
using Gridora.Server;
using Gridora.Start;

Device.AppId = "gridora";
if (Options.Read(args, out var problem) is not { } options)
{
    Console.Error.WriteLine(problem);
    return 2;
}

if (options.Help)
{
    Console.WriteLine(Options.Usage);
    return 0;
}

// A server alone locks only its world, so that a game on the same folder can connect to it.
var data = Path.GetFullPath(options.Data ?? Files.UserFolder(Device.AppId));
if (!options.Server && !Files.Open(data, out problem))
{
    Console.Error.WriteLine(problem);
    return 2;
}

var world = new ServerOptions
{
    DataFolder = Path.Combine(data, "world"),
    ConfigurationFolder = Path.Combine(Files.Shipped, "configuration"),
    PackBundles = (folder, now) => Features.BundlePacker.Pack(folder, now),
    MatchDay = TimeSpan.FromSeconds(options.MatchDay),
    Switchboard = options.Switchboard,
    Tutorial = !options.Guest && !options.NoTutorial,
    Log = Log.Warning,
};
IPlatform platform;
BuiltInServer? server = null;
var serverProblem = ServerProblem.None;
try
{
    if (options.Server)
    {
        Files.CreatePrivateFolder(data);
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
    // The runtime records which methods a start needs, and prepares them on another core at the next one.
    ProfileOptimization.SetProfileRoot(data);
    ProfileOptimization.StartProfile("startup.profile");
    server = options.Host is null ? new BuiltInServer(world) : null;
    fonts.Wait();
    Opening.ShowName(platform);
    Opening.ShowIcon(platform);
    // The first time is slow, and this thread would only wait for the server.
    _ = Features.CreateDatabases();
    try
    {
        server?.Attach();
    }
    catch (DamagedWorldException damage) when (!options.NoWindow)
    {
        Log.Warning(damage.Message);
        serverProblem = ServerProblem.DamagedWorld;
    }
    catch (DiskFullException full) when (!options.NoWindow)
    {
        Log.Warning(full.Message);
        serverProblem = ServerProblem.FullDisk;
    }
}
catch (PlatformNotSupportedException noDisplay)
{
    Console.Error.WriteLine($"{noDisplay.Message} Without one, use --no-window.");
    return 1;
}
catch (Exception unreadable) when (unreadable is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(unreadable.Message);
    return 1;
}

if (options.Host is { } host)
    GameAddresses.UseOtherServer(host, options.Port, options.HttpPort);
Utils.AppLinks.AppLinkReward = options.Link;
if (options.Reminder is { } id)
    SystemNotifications.OpenReminder(id);
if (options.Push is { } payload)
    SystemNotifications.Open(LaunchOrigin.Remote, payload);

using (platform)
{
    var loop = new GameLoop(platform);
    GameScenes.Start(options.Guest, serverProblem, server is null ? null : server.StartAgain);
    while (loop.Frame())
    {
    }

    loop.End();
}

server?.Dispose();
return 0;
