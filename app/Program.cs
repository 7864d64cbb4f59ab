using System.Runtime;
using Gridora.App;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Notifications.Local;
using Gridora.Server;
using Gridora.Start;

Device.AppId = "gridora";
Device.AppName = "Gridora";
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
// A game that was just closed is still saving after its window has disappeared, so the next start waits for it.
var data = Path.GetFullPath(options.Data ?? Files.UserFolder(Device.AppId));
if (!options.Server && !Files.Open(data, out problem, wait: TimeSpan.FromSeconds(5)))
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
GameLoop loop;
BuiltInServer? server = null;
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
    platform = options.NoWindow ? HeadlessPlatform.ForProgram() : new SdlPlatform(Device.AppName);

    // Show something as early as possible; the server starts in the background.
    Opening.ShowGround(platform);
    var icon = Task.Run(Opening.DrawIcon);
    // The runtime records which methods a start needs, and prepares them on another core at the next one.
    ProfileOptimization.SetProfileRoot(data);
    ProfileOptimization.StartProfile("startup.profile");
    server = options.Host is null ? new BuiltInServer(world) : null;
    fonts.GetAwaiter().GetResult();
    Opening.ShowName(platform);
    using (var pixels = icon.GetAwaiter().GetResult())
        platform.SetIcon(pixels);
    if (options.Host is { } host)
        GameAddresses.UseOtherServer(host, options.Port, options.HttpPort);
    Utils.AppLinks.AppLinkReward = options.Link;
    if (options.Reminder is { } id)
        SystemNotifications.OpenReminder(id);
    if (options.Push is { } payload)
        SystemNotifications.Open(LaunchOrigin.Remote, payload);

    // The first scene is built while the server starts. Nothing is requested before the first frame.
    loop = new GameLoop(platform);
    Opening.PrepareLoginPage();
    GameScenes.Load(options.Guest);
    try
    {
        server?.Attach();
    }
    catch (DamagedWorldException damage) when (!options.NoWindow)
    {
        Log.Warning(damage.Message);
        GameScenes.AddServerPrompt(ServerProblem.DamagedWorld, server!.StartAgain);
    }
    catch (DiskFullException full) when (!options.NoWindow)
    {
        Log.Warning(full.Message);
        GameScenes.AddServerPrompt(ServerProblem.FullDisk, server!.StartAgain);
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

using (platform)
{
    while (loop.Frame())
    {
    }

    loop.End();
}

server?.Dispose();
return 0;
