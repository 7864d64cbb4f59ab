/*
 * Gives each test its own server, data folder and headless engine, and a manager that writes down
 * its callbacks. A test changes the served files with Publish, asks for bundles with Request, and
 * lets Work or RunUntil step the engine until the outcome is there. Publish touches only the
 * server's folder, so a running manager sees the change after Restart or a synchronisation. The
 * engine moves only when stepped, which keeps the order of events independent of the machine's
 * speed. Any error logged during a test fails it in Dispose.
 */
using Gridora.Bundles;
using Gridora.Engine;
using Gridora.Server;
using Gridora.Tests.Server;
using SkiaSharp;

namespace Gridora.Tests.Bundles;

/// <summary>The bundle system alone, against the real server. The category has the bundles a, b, and top, which depends on base.</summary>
[Collection("host")]
public abstract class BundleTest : IDisposable
{
    protected const string Category = "Android_test";

    /// <summary>
    /// Bypasses a system proxy, which might not reach the loopback address.
    /// </summary>
    static readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });

    /// <summary>
    /// Holds the server's "world" and the player's "game" side by side, so both outlive a Restart
    /// and go together in Dispose.
    /// </summary>
    readonly TestFolder folder = new();
    readonly GameServer server;

    protected BundleTest()
    {
        // A constructor cannot await, so the start is blocked on. The switchboard is what Fail
        // posts to.
        server = GameServer.Start(new ServerOptions { DataFolder = Path.Combine(folder.Path, "world"), Switchboard = true }).GetAwaiter().GetResult();
        // Must come before Restart, which waits for the manifest of these files.
        Publish();
        Restart();
    }

    protected HeadlessHost Host { get; private set; } = null!;

    /// <summary>
    /// Replaced by each Restart, together with its event list, so a reference kept from before
    /// belongs to the ended run.
    /// </summary>
    protected RecordingManager Manager { get; private set; } = null!;

    protected List<string> Events => Manager.Events;

    protected string Served(string file = "") => Path.Combine(folder.Path, "world", "bundles", Category, file);

    protected static string Cached(string file = "") => Path.Combine(Files.Data, "AssetBundles", Category, file);

    protected string Address => $"http://127.0.0.1:{server.HttpPort}";

    public void Dispose()
    {
        // The errors are copied before the host goes and asserted last, so that a failing test
        // still stops the server and deletes its folder.
        var errors = Log.Errors.ToList();
        Host.Dispose();
        server.DisposeAsync().AsTask().GetAwaiter().GetResult();
        folder.Dispose();
        GC.SuppressFinalize(this);
        Assert.Empty(errors);
    }

    protected void Publish(Action<BundleBuilder>? change = null, string category = Category)
    {
        // Every call builds the four bundles afresh, so a change made by an earlier call is gone
        // unless it is made again. The change runs after the defaults and can therefore extend
        // them.
        var bundles = new BundleBuilder();
        foreach (var name in new[] { "a", "b", "top", "base" })
            bundles[name].AddPicture(name, new Plain(SKColors.Red), 2, 2);
        bundles["top"].Dependencies.Add("base");
        change?.Invoke(bundles);
        // Climbs out of the main category's folder: "c0" gives bundles/Android_test/../c0, which
        // is resolved to bundles/c0.
        bundles.Write(Path.GetFullPath(Served("../" + category)));
    }

    /// <summary>
    /// The fault is put into the query as it is, so it can carry further parameters, as in
    /// "NotFound&amp;prefix=a". A refused post throws instead of letting the test go on without the
    /// fault.
    /// </summary>
    protected void Fail(string fault) => http.Send(new(HttpMethod.Post, $"{Address}/switchboard/bundles?fault={fault}")).EnsureSuccessStatusCode();

    /// <summary>Starts a new run on the same data folder, and waits for the manifest unless told otherwise.</summary>
    protected void Restart(DefaultBehaviours? behaviours = null, bool wait = true)
    {
        // The first call comes from the constructor, when there is no host yet.
        Host?.Quit();
        Host?.Dispose();
        // The folder is the same for each run, so bundles cached earlier are still there after a
        // restart.
        Host = new HeadlessHost(data: Path.Combine(folder.Path, "game"));
        Scenes.Define("bundles", new Gridora.Bundles.BundlesFeature().AddTo);
        Scenes.LoadScene("bundles");
        Host.Step();
        Manager = AddManager(Category, behaviours);
        // Also clears whatever was recorded while the manifest loaded, so the first expected
        // string of a test starts clean.
        if (wait)
            Work();
    }

    protected RecordingManager AddManager(string category, DefaultBehaviours? behaviours = null)
    {
        // Each manager has its own event list, and Events shows only that of Manager.
        var manager = Node.Make(category).Add<RecordingManager>(created => created.identifierName = category);
        manager.Setup($"{Address}/bundles/v1/{category}", behaviours);
        return manager;
    }

    protected void Request(params string[] names)
    {
        Manager.DeclareBundles(names, managed: true);
        Manager.SetBundlesAsDownloadable(names, true);
        // Manager is named as the requestor, so it receives the "loaded" callback, and the tests
        // withdraw the request by passing it again.
        Manager.RequestLoadBundles(names, Manager);
    }

    /// <summary>Runs until the manager is idle, and returns what happened.</summary>
    protected string Work()
    {
        // An idle manager returns at once, with any events still left from an earlier RunUntil.
        RunUntil(() => !Manager.IsWorking());
        var events = string.Join(", ", Events);
        Events.Clear();
        return events;
    }

    /// <summary>The clock stands still while requests and loads are in flight.</summary>
    protected void RunUntil(Func<bool> condition, float atMost = 30)
    {
        // Each pass moves the clock by 0.1 seconds, so the default limit allows about 300 passes.
        // The condition can be evaluated several times in one pass and must tolerate that.
        for (var end = Time.Now + atMost; !condition(); Host.Step(0.1f))
        {
            Assert.True(Time.Now < end, $"Not reached after: {string.Join(", ", Events)}");
            Assert.True(SpinWait.SpinUntil(() =>
            {
                // Steps of zero length let finished background work reach the engine without using
                // up engine time. A full minute of real time without rest fails the test.
                Host.Step(0);
                return BackgroundWork.IsIdle || condition();
            }, TimeSpan.FromMinutes(1)));
            // Returns before the loop's own step, so that the test sees the state in which the
            // condition became true.
            if (condition())
                return;
        }
    }

    /// <summary>
    /// Acts as requestor and listener at once, so loads, downloads, clears and releases land in one
    /// list in their true order. Failures are recorded too and show up in the compared string.
    /// </summary>
    protected sealed class RecordingManager : VXAssetBundlesManager, IBundleRequestor, IBundleCacheStateListener, IUnloadBundleListener
    {
        public RecordingManager() => AddListener(this);

        public List<string> Events { get; } = [];

        public void OnRequestedBundleLoaded(string bundleName, AssetBundleLoadedData loadedData) => Events.Add("loaded " + bundleName);

        public void OnRequestedBundleLoadingFailed(string bundleName) => Events.Add("failed " + bundleName);

        public void OnBundleDownloaded(string bundleName) => Events.Add("downloaded " + bundleName);

        public void OnBundleDownloadFailed(string bundleName) => Events.Add("gave up " + bundleName);

        public void OnBundleCleared(string bundleName) => Events.Add("cleared " + bundleName);

        public void OnBundleClearFailed(string bundleName) => Events.Add("not cleared " + bundleName);

        public void OnBundleUnloaded(string bundleName) => Events.Add("released " + bundleName);
    }
}
