using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Registers what one feature folder adds to the game. A subclass holds no state, and is listed once in
/// <c>start/Features.cs</c>. Layouts and configuration readers need no registration: they are found by reflection.
/// </summary>
public abstract class Feature
{
    /// <summary>The feature's own sounds by name. <see cref="Sounds"/> has the notes and instruments to build them from.</summary>
    public virtual IEnumerable<(string Name, SoundRecipe Recipe)> SoundRecipes => [];

    /// <summary>The bundle categories that the local server packs and serves for this feature.</summary>
    public virtual IEnumerable<BundleSource> BundleSources => [];

    /// <summary>Adds the feature's long-lived objects to a scene, under a node that survives scene changes.</summary>
    public void AddTo(Scene scene)
    {
        var node = scene.Child(GetType().Name);
        World.Keep(node);
        AddObjects(node);
    }

    /// <summary>Adds the objects that start after the first login, such as initializers that open or preload screens.</summary>
    public virtual void AddMainSceneObjects(Node node) { }

    /// <summary>Adds shipped sprites, templates and settings. Runs before any object is created.</summary>
    public virtual void FillDatabases(DatabaseSet databases) { }

    /// <summary>Maps events of the event bus to sounds.</summary>
    public virtual void AddSoundCues(AudioIntegration sounds) { }

    /// <summary>
    /// Adds managers, modules and initializers before the login. Components are created after the whole scene is built, so
    /// <see cref="Managers"/> and <see cref="Databases"/> find nothing yet.
    /// </summary>
    protected virtual void AddObjects(Node node) { }
}
