using Gridora.Core;
using Gridora.Engine;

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
            Features.AddTo(scene, Features.All);
            scene.Child("preloader").Add<Preloader>();
            if (asGuest)
                scene.Child("guest").Add<GuestStart>();
        });
        Scenes.Define(Preloader.MainScene, Features.AddToMainScene);
        ScreenLog.Begin();
        InlinePictures.Use();
        Scenes.LoadScene(FirstScene);
    }
}
