using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>The tutorial's part of the start-up scene. It stays when the main scene comes.</summary>
public static class TutorialObjects
{
    /// <summary>Call it before those who do without the server while the tutorial runs. Its phases stand below its node.</summary>
    public static void AddTo(Scene scene)
    {
        var tutorial = scene.Child("tutorial");
        World.Keep(tutorial);
        tutorial.Add<GR_TutorialManager>();
    }
}
