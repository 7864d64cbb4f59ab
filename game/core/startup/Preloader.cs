using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// Replaces the start-up scene by the main scene once every component that must be set up first has reported.
/// </summary>
public sealed class Preloader : Component
{
    public const string MainScene = "main";

    readonly Dictionary<IMandatorySetup, bool> setups = [];
    IOperation? load;

    /// <summary>The share of them that has reported.</summary>
    public float GetProgress() => setups.Count == 0 ? 1 : setups.Values.Count(done => done) / (float)setups.Count;

    /// <summary>By now all components of the scene exist, and none has started yet.</summary>
    protected override void OnEnabled()
    {
        foreach (var component in World.FindAll<Component>())
            if (component.IsOn && component.Get<IMandatorySetup>() is { } setup && setups.TryAdd(setup, false))
                setup.OnSetupCompleted += OnSetupCompleted;
        if (setups.Count == 0)
            LoadMainScene();
    }

    protected override void OnDestroyed()
    {
        foreach (var setup in setups.Keys)
            setup.OnSetupCompleted -= OnSetupCompleted;
    }

    void OnSetupCompleted(IMandatorySetup setup)
    {
        if (!setups.TryGetValue(setup, out var wasDone))
            return;
        setups[setup] = true;
        if (!wasDone)
            Log.Info($"{setup.GetType().Name} is set up ({setups.Values.Count(done => done)} of {setups.Count})");
        if (setups.Values.All(done => done))
            LoadMainScene();
    }

    void LoadMainScene()
    {
        if (load is null && Scenes.Active != MainScene)
            load = Scenes.LoadScene(MainScene);
    }
}
