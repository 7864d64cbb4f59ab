using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Start;

/// <summary>
/// The game's two scenes. The first creates the objects that live for the whole run and logs in; the main scene replaces it once
/// the set-up is complete.
/// </summary>
public static class GameScenes
{
    const string FirstScene = "preloader";

    /// <summary>Loads the first scene, which opens the login page.</summary>
    /// <param name="asGuest">Signs in as a guest automatically.</param>
    /// <param name="startNewWorld">Given if the built-in server's world is damaged; called when the player agrees to replace it.</param>
    /// <param name="tryToStartServer">Given if a full disk has kept the built-in server from starting; called until it returns true.</param>
    public static void Start(bool asGuest = false, Action? startNewWorld = null, Func<bool>? tryToStartServer = null)
    {
        Scenes.Define(FirstScene, scene =>
        {
            Features.AddTo(scene, Features.All);
            scene.Child("preloader").Add<Preloader>();
            if (startNewWorld is not null)
                scene.Child("damaged world").Add<DamagedWorldPrompt>(prompt => prompt.startNewWorld = startNewWorld);
            if (tryToStartServer is not null)
                scene.Child("full disk").Add<FullDiskPrompt>(prompt => prompt.tryToStartServer = tryToStartServer);
            if (asGuest)
                scene.Child("guest").Add<GuestStart>();
        });
        Scenes.Define(Preloader.MainScene, Features.AddToMainScene);
        ScreenLog.Begin();
        InlinePictures.Use();
        Scenes.LoadScene(FirstScene);
    }
}
