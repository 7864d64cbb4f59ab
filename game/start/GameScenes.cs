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
    /// <param name="asGuest">Signs in as a guest automatically.</param>
    /// <param name="startNewWorld">Given if the built-in server's world is damaged; called when the player agrees to replace it.</param>
    public static void Start(bool asGuest = false, Action? startNewWorld = null)
    {
        Scenes.Define(FirstScene, scene =>
        {
            Features.AddTo(scene, Features.All);
            scene.Child("preloader").Add<Preloader>();
            if (startNewWorld is not null)
                scene.Child("damaged world").Add<DamagedWorldPrompt>(prompt => prompt.startNewWorld = startNewWorld);
            if (asGuest)
                scene.Child("guest").Add<GuestStart>();
        });
        Scenes.Define(Preloader.MainScene, Features.AddToMainScene);
        ScreenLog.Begin();
        InlinePictures.Use();
        Scenes.LoadScene(FirstScene);
    }
}
