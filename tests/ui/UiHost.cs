using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Start;
using Gridora.Tests.Core;
using Gridora.Tests.Player;
using Gridora.Tutorial;

namespace Gridora.Tests.Ui;

/// <summary>Builds the UI for a logged-in player, with a fake connection that receives nothing.</summary>
static class UiHost
{
    /// <summary>Whether the texts are loaded.</summary>
    public static bool IsReady => Managers.Get<LocalizationManager>() is { } texts && texts.GetCurrentLanguageId() != "";

    /// <summary>Whether a log line only says that no server answers, as none does here.</summary>
    public static bool IsAboutMissingServer(string line) => line.StartsWith($"GET to {new Uri(GameAddresses.Server.HttpHost).Host}:");

    public static void Start(HeadlessHost host)
    {
        Begin();
        host.RunUntil(() => IsReady);
        Welcome();
    }

    public static void Begin()
    {
        if (Fonts.All.Count == 0)
            Fonts.Load(Path.Combine(Files.Shipped, "fonts"));
        InlinePictures.Use();
        // Nobody answers there.
        GameAddresses.UseServer("127.0.0.1", 1, 1);
        Scenes.Define("screens", scene =>
        {
            scene.Child("connection").Add<FakeConnection>();
            // The player is logged in by a fake session, so only the login's events are needed.
            Features.AddTo(scene, Features.All.Where(feature => feature is not LoginFeature));
            scene.Child("login").Add<GR_LoginFlowEventsManager>();
        });
        Scenes.LoadScene("screens");
    }

    /// <summary>Lets the player log in.</summary>
    public static void Welcome()
    {
        // The preferences load on a background thread. The real login waits for them too.
        var isLoaded = SpinWait.SpinUntil(() =>
        {
            PlayerPrefWrapper.OnUpdate();
            return PlayerPrefWrapper.IsInitialized;
        }, TimeSpan.FromMinutes(1));
        Assert.True(isLoaded, "The stored preferences do not load");

        // Tests of single screens bring their own tutorial steps.
        Managers.Get<GR_TutorialManager>()!.Node.Find(nameof(TutorialScript))!.SetActive(false);
        FakeServer.Session(FakeServer.Juno);
    }
}
