using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Login;
using Gridora.Player;
using Gridora.Services;
using Gridora.Teams;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Start;

/// <summary>
/// The game's two scenes. The first one makes all that lives for the whole run, and leads to a session; when everything has
/// been set up, the second one takes its place.
/// </summary>
public static class GameScenes
{
    const string FirstScene = "preloader";

    /// <summary>Begins with the login page, which a guest need not stop at.</summary>
    public static void Start(bool asGuest = false)
    {
        Scenes.Define(FirstScene, scene =>
        {
            BuildFirstScene(scene);
            if (asGuest)
                scene.Child("guest").Add<GuestStart>();
        });
        Scenes.Define(Preloader.MainScene, BuildMainScene);
        ScreenLog.Begin();
        InlinePictures.Use();
        Scenes.LoadScene(FirstScene);
    }

    /// <summary>The order counts: what comes later may use what came before, and hears of the server's messages after it.</summary>
    static void BuildFirstScene(Scene scene)
    {
        CoreObjects.AddTo(scene, [.. ShippedDatabases.Make(), new ServerDatabase { GameAddresses.Server }]);
        ConnectionObjects.AddTo(scene);
        ConfigurationObjects.AddTo(scene);
        UIRoots.AddTo(scene);
        PlayerObjects.AddTo(scene);
        TutorialObjects.AddTo(scene);
        TeamObjects.AddTo(scene);
        CompetitionObjects.AddTo(scene);
        LoginObjects.AddTo(scene);
        ServiceObjects.AddTo(scene);
        scene.Child("preloader").Add<Preloader>();
    }

    static void BuildMainScene(Scene scene) => scene.Child("home").AddModule<GR_UIMainPageInitializer>();
}
