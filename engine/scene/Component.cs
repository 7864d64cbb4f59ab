namespace Gridora.Engine;

/// <summary>
/// A behaviour attached to a <see cref="Engine.Node"/>. Its life-cycle callbacks ("steps") run in this order: OnCreated, OnEnabled,
/// OnStarted, then OnUpdate and OnLateUpdate each frame, OnDisabled, OnDestroyed. OnCreated, OnStarted and OnDestroyed run at most once.
/// </summary>
public abstract class Component
{
    Action? unsubscribeAll;

    internal List<Routine> Routines { get; private set; } = [];

    internal bool Created { get; set; }

    /// <summary>OnCreated has run for its whole tree, so it may be enabled.</summary>
    internal bool Awake { get; set; }

    internal bool Started { get; set; }

    internal bool Dead { get; set; }

    /// <summary>True between OnEnabled and OnDisabled.</summary>
    internal bool Switched { get; set; }

    /// <summary>The first frame in which it is updated: a component enabled during the update phase waits for the next frame.</summary>
    internal int UpdatesFrom { get; set; }

    internal int Creation { get; set; }

    public Node Node { get; internal set; } = null!;

    public NodeRect Rect => Node.Rect;

    /// <summary>The component's own flag. It runs only while its node is also active.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value || !this.MayUse(nameof(Enabled)))
                return;
            field = value;
            Touch();
            Steps.Refresh(this);
        }
    } = true;

    /// <summary>Whether it is not destroyed, is enabled, and its node is active in the hierarchy.</summary>
    public bool IsOn => !Dead && Enabled && Node.Active;

    /// <summary>Whether its class overrides <see cref="OnUpdate"/>.</summary>
    public bool HasUpdate => this.Steps().HasFlag(StepKinds.Update);

    public Routine StartRoutine(System.Collections.IEnumerator body) => Engine.Routines.Start(this, body);

    /// <summary>Stops a routine, but not the routines it is waiting for. Does nothing if it is null or has ended.</summary>
    public void Stop(Routine? routine)
    {
        if (routine is not null)
            Engine.Routines.Stop(routine);
    }

    /// <summary>Stops all routines started by this component.</summary>
    public void StopAll() => Engine.Routines.StopAll(this);

    /// <summary>Subscribes now, and unsubscribes when this component is disabled or destroyed. Usually called in <see cref="OnEnabled"/>.</summary>
    public void SubscribeUntilDisabled(Action subscribe, Action unsubscribe)
    {
        if (!Switched)
            throw new InvalidOperationException($"{GetType().Name} must be enabled to subscribe until it is disabled");
        subscribe();
        unsubscribeAll += unsubscribe;
    }

    public T? Get<T>() where T : class => Node.Get<T>();

    /// <summary>Destroys this component only, not its node.</summary>
    public void Destroy() => Node.Drop(this);

    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    protected internal virtual void OnStarted() { }

    protected internal virtual void OnUpdate() { }

    protected internal virtual void OnLateUpdate() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>The window was minimised or restored. No frames run in between.</summary>
    protected internal virtual void OnPaused(bool paused) { }

    protected internal virtual void OnFocused(bool focused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>The size of its rectangle has changed.</summary>
    protected internal virtual void OnRectChanged() { }

    protected internal virtual void OnParentChanging() { }

    protected internal virtual void OnParentChanged() { }

    /// <summary>A clip has just animated a property of this node.</summary>
    protected internal virtual void OnClipApplied() { }

    /// <summary>Requests a redraw.</summary>
    protected void Touch()
    {
        if (Node is { IsLive: true })
            Renderer.Touch();
    }

    internal void Disable()
    {
        var unsubscribe = unsubscribeAll;
        unsubscribeAll = null;
        Guarded.Raise(unsubscribe);
        OnDisabled();
    }

    internal Component CloneFor(Node node)
    {
        var cloned = (Component)MemberwiseClone();
        cloned.Routines = [];
        cloned.Node = node;
        cloned.Created = cloned.Awake = cloned.Started = cloned.Switched = false;
        return cloned;
    }
}
