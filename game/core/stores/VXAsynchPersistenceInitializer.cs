using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Lets the stored settings be read at the start, and waits for the last write at the end.</summary>
public sealed class VXAsynchPersistenceInitializer : Component, IUpdatable
{
    protected override void OnCreated() => PlayerPrefWrapper.Initialize();

    void IUpdatable.OnUpdate() => PlayerPrefWrapper.OnUpdate();

    protected override void OnDestroyed() => PlayerPrefWrapper.Shutdown();
}
