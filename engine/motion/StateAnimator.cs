namespace Gridora.Engine;

/// <summary>A state of a <see cref="StateAnimator"/>. A template may hold it; each copy gets its own.</summary>
[Data]
public sealed class AnimatorState
{
    public string Name = "";

    /// <summary>Without one the state is over at once.</summary>
    public Clip? Clip;

    /// <summary>Where to go on by itself when the clip has ended; nowhere when empty.</summary>
    public string Next = "";

    /// <summary>Hears when the state is over.</summary>
    public AnimatorHook? Hook;
}

/// <summary>Something that has to happen when a state is left, or has ended with nothing behind it.</summary>
[Data]
public abstract class AnimatorHook
{
    public abstract void OnLeft(StateAnimator animator);
}

/// <summary>
/// Moves its node from state to state, each with a clip of its own. It begins in the first one each time it is switched on,
/// and holds the last pose when a state has ended and nothing follows.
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

    /// <summary>The state it is in, or holds the last pose of.</summary>
    public string State => current?.Name ?? "";

    public float Speed { get; set => field = Math.Max(0, value); } = 1;

    public StateAnimator Add(string name, Clip? clip, string next = "", AnimatorHook? hook = null)
    {
        States.Add(new AnimatorState { Name = name, Clip = clip, Next = next, Hook = hook });
        return this;
    }

    /// <summary>Lets a trigger lead from one state, or from any when <paramref name="from"/> is empty, to another.</summary>
    public StateAnimator On(string trigger, string to, string from = "")
    {
        changes.Add(new Change { Trigger = trigger, From = from, To = to });
        return this;
    }

    /// <summary>Plays a state from its start. An unknown one changes nothing.</summary>
    public void Play(string state) => Enter(state, 0);

    /// <summary>Goes over into a state gently, during a share (0 to 1) of that state's length.</summary>
    public void CrossFade(string state, float share) => Enter(state, share);

    /// <summary>Leads to another state at once, or as soon as there is one that it leads away from.</summary>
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

    /// <summary>The clip of the state has come to its end. States without clips may lead in a circle: one round is enough.</summary>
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
