using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Replaces the start-up scene with the main scene once every <see cref="IMandatorySetup"/> has completed.</summary>
public sealed class Preloader : Component
{
    public const string MainScene = "main";

    readonly Dictionary<IMandatorySetup, bool> setups = [];
    IOperation? load;

    /// <summary>The fraction of the setups that have completed.</summary>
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
