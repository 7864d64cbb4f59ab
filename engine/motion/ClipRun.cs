namespace Gridora.Engine;

/// <summary>A clip on its way on one node: what it moves there, how far it is, and which calls are still to come.</summary>
sealed class ClipRun(Clip clip, Node root)
{
    readonly record struct Bound(ClipTrack Track, Node Node, object On);

    // As for waits: a sum of frame times may miss the end by a rounding error.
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

    /// <summary>Seconds into the clip. Calls that lie before a new value are passed over.</summary>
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

    /// <summary>Goes on from its own time and shows that at once, or comes in gently over some seconds.</summary>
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

    /// <summary>Shows the clip as it is at its present time.</summary>
    internal void Sample()
    {
        Bind();
        fade = 0;
        Pose();
    }

    /// <summary>Follows the game's clock. At the end it is no longer running, and back at its start.</summary>
    internal void Move(float speed)
    {
        time += (Engine.Time.ExactNow - seen) * speed;
        seen = Engine.Time.ExactNow;
        while (Clip.Loops && time >= Clip.Length)
        {
            // One of the calls may have sent the clip elsewhere, or stopped it.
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

        // It has ended before the last calls are made, so that one of them may start it anew.
        var last = nextEvent;
        IsRunning = false;
        Time = 0;
        for (var i = last; i < Clip.Events.Count && root.Active; i++)
            Call(Clip.Events[i]);
    }

    /// <summary>Makes the calls that are due. False when one of them has ended this way through the clip.</summary>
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
            // Each frame goes a part of the way that is left, so that all of it is done evenly when the time is over.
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
