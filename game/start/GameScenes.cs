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
    /// <param name="problem">What has kept the built-in server from starting.</param>
    /// <param name="startServer">Starts it again, as in <see cref="ServerPrompt"/>.</param>
    public static void Start(bool asGuest = false, ServerProblem problem = ServerProblem.None, Func<bool, Task<ServerProblem>>? startServer = null)
    {
        Scenes.Define(FirstScene, scene =>
        {
            Features.AddTo(scene, Features.All);
            scene.Child("preloader").Add<Preloader>();
            if (problem != ServerProblem.None)
                scene.Child("server").Add<ServerPrompt>(prompt => (prompt.problem, prompt.startServer) = (problem, startServer!));
            if (asGuest)
                scene.Child("guest").Add<GuestStart>();
        });
        Scenes.Define(Preloader.MainScene, Features.AddToMainScene);
        ScreenLog.Begin();
        InlinePictures.Use();
        Scenes.LoadScene(FirstScene);
    }
}
