namespace Gridora.Core;

/// <summary>
/// Game logic that runs once per frame. Components implement it explicitly (<c>void IUpdatable.OnUpdate()</c>), because the
/// engine calls the component's own <c>OnUpdate</c> while <see cref="UpdateSynchronizer"/> calls this one.
/// </summary>
public interface IUpdatable
{
    void OnUpdate();
}
