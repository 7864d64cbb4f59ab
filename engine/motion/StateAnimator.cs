namespace Gridora.Engine;

/// <summary>A state of a <see cref="StateAnimator"/>. Each copy of a template gets its own instance.</summary>
[Data]
public sealed class AnimatorState
{
    public string Name = "";

    /// <summary>If null, the state ends immediately.</summary>
    public Clip? Clip;

    /// <summary>The state to enter automatically when the clip ends; empty for none.</summary>
    public string Next = "";

    /// <summary>Notified when the state ends.</summary>
    public AnimatorHook? Hook;
}

/// <summary>A callback for when a state is left, or ends without a next state.</summary>
[Data]
public abstract class AnimatorHook
{
    public abstract void OnLeft(StateAnimator animator);
}

/// <summary>
/// An animation state machine with one clip per state. It starts in the first state each time it is enabled, and holds the last pose when a
/// state ends without a next state.
/// </summary>
public sealed class StateAnimator : Component, IMoving
{
    [Data]
    sealed class Change
    {
        public required string Trigger;
        public required string From;
        public required string To;
    }

    readonly List<Change> changes = [];
    readonly HashSet<string> triggers = [];
    readonly Dictionary<string, bool> bools = [];
    AnimatorState? current;
    ClipRun? run;
    bool isOver;

    public List<AnimatorState> States { get; } = [];

    /// <summary>The current state, even if its clip has ended.</summary>
    public string State => current?.Name ?? "";

    public float Speed { get; set => field = Math.Max(0, value); } = 1;

    public StateAnimator Add(string name, Clip? clip, string next = "", AnimatorHook? hook = null)
    {
        States.Add(new AnimatorState { Name = name, Clip = clip, Next = next, Hook = hook });
        return this;
    }

    /// <summary>Adds a transition on a trigger. An empty <paramref name="from"/> means from any state.</summary>
    public StateAnimator On(string trigger, string to, string from = "")
    {
        changes.Add(new Change { Trigger = trigger, From = from, To = to });
        return this;
    }

    /// <summary>Plays a state from its start. An unknown state is ignored.</summary>
    public void Play(string state) => Enter(state, 0);

    /// <summary>Cross-fades into a state over a fraction (0 to 1) of that state's length.</summary>
    public void CrossFade(string state, float share) => Enter(state, share);

    /// <summary>Takes the trigger's transition now, or as soon as a state that has one is entered.</summary>
    public void SetTrigger(string name)
    {
        triggers.Add(name);
        FollowTriggers();
    }

    public void SetBool(string name, bool value) => bools[name] = value;

    public bool GetBool(string name) => bools.GetValueOrDefault(name);

    void IMoving.Move()
    {
        if (run is { IsRunning: true } moving)
        {
            moving.Move(Speed);
            if (moving == run && !moving.IsRunning)
                End();
        }

        if (run is not { IsRunning: true })
            Motion.Leave(this);
    }

    protected internal override void OnEnabled()
    {
        if (current is null && States.Count > 0)
            Enter(States[0].Name, 0);
    }

    protected internal override void OnDisabled()
    {
        run?.Cut();
        run = null;
        current = null;
        triggers.Clear();
    }

    void Enter(string name, float share, int hops = 0)
    {
        if (!IsOn || States.Find(s => s.Name == name) is not { } state)
            return;
        Leave();
        run?.Cut();
        run = null;
        current = state;
        isOver = false;
        if (state.Clip is { IsEmpty: false } clip)
        {
            run = new ClipRun(clip, Node);
            run.Start(clip.Length * Math.Clamp(share, 0, 1));
            Motion.Join(this);
            FollowTriggers();
        }
        else
            End(hops);
    }

    /// <summary>Handles the end of the state's clip. States without clips may form a cycle, so the number of hops is limited.</summary>
    void End(int hops = 0)
    {
        var ended = current;
        Leave();
        if (ended == current && ended is { Next: not "" } && hops < States.Count)
            Enter(ended.Next, 0, hops + 1);
        else
            FollowTriggers();
    }

    void Leave()
    {
        if (current is null || isOver)
            return;
        isOver = true;
        if (current.Hook is { } hook)
            Guarded.Run(() => hook.OnLeft(this), Node.Path);
    }

    void FollowTriggers()
    {
        if (!IsOn || triggers.Count == 0)
            return;
        foreach (var change in changes)
            if ((change.From == "" || change.From == State) && triggers.Remove(change.Trigger))
            {
                Enter(change.To, 0);
                return;
            }
    }
}
