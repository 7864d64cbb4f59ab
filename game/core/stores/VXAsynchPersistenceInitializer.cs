using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Loads the stored settings at start-up, and waits for the last write at shutdown.</summary>
public sealed class VXAsynchPersistenceInitializer : Component, IUpdatable
{
    protected override void OnCreated() => PlayerPrefWrapper.Initialize();

    void IUpdatable.OnUpdate() => PlayerPrefWrapper.OnUpdate();

    protected override void OnDestroyed() => PlayerPrefWrapper.Shutdown();
}
