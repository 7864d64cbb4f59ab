namespace Gridora.Engine;

/// <summary>The playback of a clip on one node: its bound targets, its position and its pending events.</summary>
sealed class ClipRun(Clip clip, Node root)
{
    readonly record struct Bound(ClipTrack Track, Node Node, object On);

    // Tolerance: a sum of frame times may miss the end by a rounding error.
    const double Rounding = 1e-6;

    readonly List<Bound> bound = [];
    readonly List<Node> moved = [];
    double time;
    double seen;
    float shown;
    float fade;
    float faded;
    int nextEvent;
    int jumps;

    internal Clip Clip { get; } = clip;

    internal bool IsRunning { get; private set; }

    /// <summary>Position in seconds. Setting it skips the events before the new position.</summary>
    internal float Time
    {
        get => (float)time;
        set
        {
            time = Math.Clamp(value, 0, Clip.Length);
            jumps++;
            nextEvent = 0;
            while (nextEvent < Clip.Events.Count && Clip.Events[nextEvent].At < time)
                nextEvent++;
        }
    }

    /// <summary>Starts from the current position and applies it immediately, or cross-fades to it over the given time.</summary>
    internal void Start(float fadeSeconds = 0)
    {
        if (!IsRunning)
        {
            seen = Engine.Time.ExactNow;
            if (Clip.InStep)
                Time = (float)(seen % Clip.Length);
        }

        IsRunning = true;
        fade = fadeSeconds;
        faded = 0;
        Bind();
        Pose();
    }

    internal void Cut() => IsRunning = false;

    /// <summary>Applies the clip's values at the current position.</summary>
    internal void Sample()
    {
        Bind();
        fade = 0;
        Pose();
    }

    /// <summary>Advances by game time. At the end it stops and rewinds.</summary>
    internal void Move(float speed)
    {
        time += (Engine.Time.ExactNow - seen) * speed;
        seen = Engine.Time.ExactNow;
        while (Clip.Loops && time >= Clip.Length)
        {
            // An event handler may have seeked or stopped the clip.
            if (!CallUntil(Clip.Length))
                break;
            time -= Clip.Length;
            nextEvent = 0;
        }

        if (!IsRunning)
            return;
        var over = time >= Clip.Length - Rounding && !Clip.Loops;
        if (over)
            time = Clip.Length;
        if (shown != Time || over || fade > 0)
            Pose();
        if (!IsRunning)
            return;
        if (!over)
        {
            CallUntil(time);
            return;
        }

        // Stop before firing the last events, so that a handler can restart the clip.
        var last = nextEvent;
        IsRunning = false;
        Time = 0;
        for (var i = last; i < Clip.Events.Count && root.Active; i++)
            Call(Clip.Events[i]);
    }

    /// <summary>Fires the events that are due. False if a handler stopped or seeked the clip.</summary>
    bool CallUntil(double now)
    {
        var before = jumps;
        while (nextEvent < Clip.Events.Count && Clip.Events[nextEvent].At <= now + Rounding)
        {
            Call(Clip.Events[nextEvent++]);
            if (!IsRunning || jumps != before)
                return false;
        }

        return true;
    }

    void Call(ClipEvent e) => Guarded.Run(() => root.Send(e.Method, e.Value), $"{root.Path}, clip {Clip.Name}");

    void Bind()
    {
        bound.Clear();
        moved.Clear();
        foreach (var track in Clip.Tracks)
            if ((track.Path == "" ? root : root.Find(track.Path)) is { } node && track.Find(node) is { } on)
            {
                bound.Add(new Bound(track, node, on));
                if (!moved.Contains(node))
                    moved.Add(node);
            }
    }

    void Pose()
    {
        shown = Time;
        var share = 1f;
        if (fade > 0)
        {
            // Each frame blends a fraction of the remaining distance, so that the fade is linear and completes on time.
            var done = Math.Min(1, shown / fade);
            share = faded < 1 ? (done - faded) / (1 - faded) : 1;
            faded = done;
            if (done >= 1)
                fade = 0;
        }

        for (var i = 0; i < bound.Count; i++)
        {
            var (track, node, on) = bound[i];
            if (node.Alive() && on is not Component { Dead: true })
                track.Apply(on, shown, share);
        }

        for (var i = 0; i < moved.Count; i++)
            for (var c = 0; c < moved[i].Components.Count; c++)
                if (moved[i].Components[c] is { Created: true } component && (component.Steps() & StepKinds.ClipApplied) != 0)
                    Steps.Run(component, static x => x.OnClipApplied());
    }
}
