using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Calls every registered updatable once a frame, the last registered first, while its component is on.</summary>
public sealed class UpdateSynchronizer : Component
{
    /// <summary>How updatables make themselves known: over the event bus, with themselves as the value.</summary>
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
        // The list is read in place, so that a frame costs no memory; it may change under the walk.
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
            // The line to the server is one of them: no other one may keep it from being read.
            Log.Error(e, component.Node.Path);
        }
    }
}

/// <summary>Registers the updatable on its target's node for as long as it lives itself.</summary>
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
