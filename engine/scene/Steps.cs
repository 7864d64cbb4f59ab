namespace Gridora.Engine;

/// <summary>Runs the life-cycle callbacks ("steps") of all components in the right order and isolates their exceptions.</summary>
static class Steps
{
    static readonly List<Component> living = [];
    static readonly List<Component> updating = [];
    static readonly List<Component> lateUpdating = [];
    static readonly List<Component> toStart = [];
    static readonly List<Component> awaitingDestroyed = [];
    static int created;
    static bool updatesBegan;
    static bool anyDied;

    static Steps() => Statics.OnReset(() =>
    {
        living.Clear();
        updating.Clear();
        lateUpdating.Clear();
        toStart.Clear();
        awaitingDestroyed.Clear();
        created = 0;
    });

    /// <summary>All live components, in creation order.</summary>
    internal static IReadOnlyList<Component> Living => living;

    /// <summary>Makes sleeping trees live: first OnCreated for all components, then OnEnabled for those that are on.</summary>
    internal static void Awaken(IReadOnlyList<Node> roots)
    {
        var all = new List<Component>();
        foreach (var root in roots)
        {
            root.Wake(all);
            Layouts.Mark(root);
        }

        Awaken(all);
    }

    internal static void Awaken(List<Component> all)
    {
        foreach (var component in all)
            Create(component);
        foreach (var component in all)
            component.Awake = true;
        foreach (var component in all)
            Refresh(component);
    }

    static void Create(Component component)
    {
        if (component.Dead || component.Created)
            return;
        component.Created = true;
        component.Creation = created++;
        living.Add(component);
        var steps = component.Steps();
        if (steps.HasFlag(StepKinds.Update))
            updating.Add(component);
        if (steps.HasFlag(StepKinds.LateUpdate))
            lateUpdating.Add(component);
        Run(component, static c => c.OnCreated());
    }

    /// <summary>Runs OnEnabled or OnDisabled if the component has just been turned on or off.</summary>
    internal static void Refresh(Component component)
    {
        var on = component.Awake && component.IsOn;
        if (component.Switched == on)
            return;
        component.Switched = on;
        if (!on)
        {
            Run(component, static c => c.Disable());
            return;
        }

        component.UpdatesFrom = updatesBegan ? Time.Frame + 1 : Time.Frame;
        if (!component.Started)
            toStart.Add(component);
        Run(component, static c => c.OnEnabled());
    }

    /// <summary>Runs OnStarted until no component is waiting for it.</summary>
    internal static void Start()
    {
        while (toStart.Count > 0)
        {
            var due = toStart.ToArray();
            toStart.Clear();
            Array.Sort(due, static (a, b) => a.Creation.CompareTo(b.Creation));
            foreach (var component in due)
            {
                if (component.Started || !component.Switched)
                    continue;
                component.Started = true;
                Run(component, static c => c.OnStarted());
            }
        }
    }

    internal static void Update()
    {
        updatesBegan = true;
        EachOn(updating, static c =>
        {
            if (c.UpdatesFrom <= Time.Frame)
                c.OnUpdate();
        });
        updatesBegan = false;
    }

    internal static void LateUpdate()
    {
        Start();
        EachOn(lateUpdating, static c => c.OnLateUpdate());
        Start();
    }

    internal static void Broadcast(Action<Component> step)
    {
        foreach (var component in living.ToArray())
            if (component.Switched)
                Run(component, step);
    }

    /// <summary>
    /// Destroys components. OnDisabled runs while all of them are still alive; OnDestroyed follows in <see cref="RunDestroyed"/>.
    /// </summary>
    internal static void End(IReadOnlyList<Component> components)
    {
        SwitchOff(components);
        foreach (var component in components)
        {
            // Another component's OnDisabled may already have destroyed or re-enabled this one.
            if (component.Dead)
                continue;
            SwitchOff(component);
            component.Dead = anyDied = true;
            Routines.StopAll(component);
            if (component.Created)
                awaitingDestroyed.Add(component);
        }
    }

    /// <summary>Runs the pending OnDestroyed callbacks, last child first.</summary>
    internal static void RunAllDestroyed()
    {
        while (awaitingDestroyed.Count > 0)
            RunDestroyed(awaitingDestroyed.ToArray());
        if (!anyDied)
            return;
        anyDied = false;
        living.RemoveAll(static c => c.Dead);
        updating.RemoveAll(static c => c.Dead);
        lateUpdating.RemoveAll(static c => c.Dead);
    }

    internal static void RunDestroyed(IReadOnlyList<Component> components)
    {
        for (var i = components.Count - 1; i >= 0; i--)
            if (awaitingDestroyed.Remove(components[i]))
                Run(components[i], static c => c.OnDestroyed());
    }

    /// <summary>Runs a callback. An exception is logged with the node's path and affects nothing else.</summary>
    internal static void Run(Component component, Action<Component> step)
    {
        try
        {
            step(component);
        }
        catch (Exception e)
        {
            Log.Error(e, component.Node.Path);
        }
    }

    internal static void SwitchOff(IReadOnlyList<Component> components)
    {
        foreach (var component in components)
            SwitchOff(component);
    }

    static void SwitchOff(Component component)
    {
        if (!component.Switched)
            return;
        component.Switched = false;
        Run(component, static c => c.Disable());
    }

    static void EachOn(List<Component> components, Action<Component> step)
    {
        // Components added during the loop are past this count and wait for the next frame.
        var count = components.Count;
        for (var i = 0; i < count && i < components.Count; i++)
        {
            var component = components[i];
            if (component is { Switched: true, Started: true })
                Run(component, step);
        }
    }
}
