using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Player;
using Gridora.Start;
using Gridora.Teams;
using Gridora.Tests.Core;
using Gridora.Tests.Player;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

/// <summary>Puts up the UI for a player who is logged in, with a line that is up and brings nothing.</summary>
static class UiHost
{
    /// <summary>Whether all is there that screens need.</summary>
    public static bool IsReady => Managers.Get<LocalizationManager>() is { } texts && texts.GetCurrentLanguageId() != "";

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
        // Nobody answers there.
        GameAddresses.UseServer("127.0.0.1", 1, 1);
        Scenes.Define("screens", scene =>
        {
            CoreObjects.AddTo(scene, ShippedDatabases.Make());
            scene.Child("line").Add<FakeConnection>();
            ConnectionObjects.AddTo(scene);
            ConfigurationObjects.AddTo(scene);
            UIRoots.AddTo(scene);
            PlayerObjects.AddTo(scene);
            scene.Child("login").Add<GR_LoginFlowEventsManager>();
            TutorialObjects.AddTo(scene);
            TeamObjects.AddTo(scene);
            CompetitionObjects.AddTo(scene);
        });
        Scenes.LoadScene("screens");
    }

    /// <summary>Lets the player log in.</summary>
    public static void Welcome() => FakeServer.Session(FakeServer.Juno);
}
