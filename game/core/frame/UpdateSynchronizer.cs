using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Calls every registered, enabled updatable once per frame, in reverse order of registration.</summary>
public sealed class UpdateSynchronizer : Component
{
    /// <summary>The event bus events by which updatables register and unregister, passing themselves as the argument.</summary>
    public enum Event
    {
        Register,
        Unregister,
    }

    readonly List<IUpdatable> updatableObjects = [];

    public void Register(IUpdatable? updatable)
    {
        if (updatable is not null && !updatableObjects.Contains(updatable))
            updatableObjects.Add(updatable);
    }

    public void Unregister(IUpdatable updatable) => updatableObjects.Remove(updatable);

    protected override void OnCreated()
    {
        VXEventDispatcher.Get().Subscribe<IUpdatable>(Event.Register, Register);
        VXEventDispatcher.Get().Subscribe<IUpdatable>(Event.Unregister, Unregister);
    }

    protected override void OnDestroyed()
    {
        VXEventDispatcher.Get().Unsubscribe<IUpdatable>(Event.Register, Register);
        VXEventDispatcher.Get().Unsubscribe<IUpdatable>(Event.Unregister, Unregister);
    }

    protected override void OnUpdate()
    {
        // Iterate without a copy to avoid an allocation per frame. The list may change during the loop.
        for (var i = updatableObjects.Count - 1; i >= 0 && i < updatableObjects.Count; i--)
            if (updatableObjects[i] is Component { IsOn: true } component)
                Update(component, updatableObjects[i]);
    }

    static void Update(Component component, IUpdatable updatable)
    {
        try
        {
            updatable.OnUpdate();
        }
        catch (Exception e)
        {
            // The network manager is an updatable too: an exception in another one must not stop it from receiving.
            Log.Error(e, component.Node.Path);
        }
    }
}

/// <summary>Keeps the updatable on its target's node registered for the lifetime of this component.</summary>
public sealed class UpdatableContainer : Component
{
    public Component? target;

    IUpdatable? updatable;

    protected override void OnCreated() => updatable = target?.Node.Get<IUpdatable>();

    protected override void OnStarted() => Raise(UpdateSynchronizer.Event.Register);

    protected override void OnDestroyed() => Raise(UpdateSynchronizer.Event.Unregister);

    void Raise(UpdateSynchronizer.Event what)
    {
        if (updatable is not null)
            VXEventDispatcher.Get().Invoke(what, updatable);
    }
}
