namespace Gridora.Engine;

/// <summary>
/// A part of a <see cref="Engine.Node"/> with steps of its own. The steps run in this order: created, enabled, started,
/// then update and late update each frame, disabled, destroyed. Created, started and destroyed run at most once.
/// </summary>
public abstract class Component
{
    internal List<Routine> Routines { get; private set; } = [];

    internal bool Created { get; set; }

    /// <summary>All created steps of its tree are over, so it may be enabled.</summary>
    internal bool Awake { get; set; }

    internal bool Started { get; set; }

    internal bool Dead { get; set; }

    /// <summary>Between an enabled and a disabled step.</summary>
    internal bool Switched { get; set; }

    /// <summary>The first frame whose update reaches it: who is switched on during an update waits for the next one.</summary>
    internal int UpdatesFrom { get; set; }

    internal int Creation { get; set; }

    public Node Node { get; internal set; } = null!;

    public NodeRect Rect => Node.Rect;

    /// <summary>Its own switch. It runs only while its node is active as well.</summary>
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

    /// <summary>Whether it is alive, switched on, and its node active with all its parents.</summary>
    public bool IsOn => !Dead && Enabled && Node.Active;

    public Routine StartRoutine(System.Collections.IEnumerator body) => Engine.Routines.Start(this, body);

    /// <summary>Ends that routine, not those it waits for. Harmless when it has ended or there is none.</summary>
    public void Stop(Routine? routine)
    {
        if (routine is not null)
            Engine.Routines.Cut(routine);
    }

    /// <summary>Ends all routines that this component has started.</summary>
    public void StopAll() => Engine.Routines.CutAll(this);

    public T? Get<T>() where T : class => Node.Get<T>();

    /// <summary>Destroys this component only; its node lives on.</summary>
    public void Destroy() => Node.Drop(this);

    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    protected internal virtual void OnStarted() { }

    protected internal virtual void OnUpdate() { }

    protected internal virtual void OnLateUpdate() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>The window was minimised or is back. No frame runs between the two.</summary>
    protected internal virtual void OnPaused(bool paused) { }

    protected internal virtual void OnFocused(bool focused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>The size of its rectangle has changed.</summary>
    protected internal virtual void OnRectChanged() { }

    protected internal virtual void OnParentChanging() { }

    protected internal virtual void OnParentChanged() { }

    /// <summary>A clip has just moved something of this node.</summary>
    protected internal virtual void OnClipApplied() { }

    /// <summary>Says that the picture must be drawn anew because of this component.</summary>
    protected void Touch()
    {
        if (Node is { IsLive: true })
            Picturing.Touch();
    }

    internal Component Twin(Node node)
    {
        var twin = (Component)MemberwiseClone();
        twin.Routines = [];
        twin.Node = node;
        twin.Created = twin.Awake = twin.Started = twin.Switched = false;
        return twin;
    }
}
