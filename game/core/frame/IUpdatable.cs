namespace Gridora.Core;

/// <summary>
/// Game logic that runs once a frame. A component implements it explicitly (<c>void IUpdatable.OnUpdate()</c>): its own
/// update step is called by the engine, this one by the <see cref="UpdateSynchronizer"/>.
/// </summary>
public interface IUpdatable
{
    void OnUpdate();
}
