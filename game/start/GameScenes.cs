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

    /// <summary>Loads the first scene, which opens the login page in the first frame.</summary>
    /// <param name="asGuest">Signs in as a guest automatically.</param>
    public static void Load(bool asGuest = false)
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
        Scenes.LoadPending();
    }

    /// <summary>Holds the login until the problem that has kept the built-in server from starting is solved. Call it before the first frame.</summary>
    /// <param name="startServer">Starts it again, as in <see cref="ServerPrompt"/>.</param>
    public static void AddServerPrompt(ServerProblem problem, Func<bool, Task<ServerProblem>> startServer) =>
        Node.Make("server").Add<ServerPrompt>(prompt => (prompt.problem, prompt.startServer) = (problem, startServer));
}
