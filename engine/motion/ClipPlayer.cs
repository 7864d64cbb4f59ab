namespace Gridora.Engine;

/// <summary>
/// Plays clips on its node, one at a time. Each clip keeps its own time: one that another has cut off goes on later from
/// there, one that has ended or was stopped begins anew.
/// </summary>
public sealed class ClipPlayer : Component, IMoving
{
    List<ClipRun>? runs;
    ClipRun? playing;

    /// <summary>Clips that can be played by name. The current one need not be among them.</summary>
    public List<Clip> Clips { get; set; } = [];

    /// <summary>The current clip, played when no other is named.</summary>
    public Clip? Clip { get; set; }

    /// <summary>Plays the current clip each time the node becomes active.</summary>
    public bool PlaysWhenEnabled { get; set; }

    public float Speed { get; set => field = Math.Max(0, value); } = 1;

    /// <summary>Whether it plays any clip at all.</summary>
    public bool IsPlaying => playing is { IsRunning: true };

    /// <summary>Seconds into the clip that plays, or else into the current one. Jumping makes no calls.</summary>
    public float Time
    {
        get => Chosen?.Time ?? 0;
        set
        {
            if (Chosen is { } run)
                run.Time = value;
        }
    }

    /// <summary>The same from 0 to 1.</summary>
    public float NormalizedTime
    {
        get => Chosen is { Clip.Length: > 0 } run ? run.Time / run.Clip.Length : 0;
        set => Time = value * (Chosen?.Clip.Length ?? 0);
    }

    ClipRun? Chosen => IsPlaying ? playing : RunOf(Clip);

    /// <summary>Plays the current clip. An empty one plays nothing, so that nobody waits for its end.</summary>
    public void Play() => Play(Clip);

    /// <summary>Plays a clip by its name; when there is none, nothing changes.</summary>
    public void Play(string name) => Play(Find(name));

    public void Play(Clip? clip)
    {
        if (!IsOn || clip is not { IsEmpty: false })
            return;
        var run = RunOf(clip)!;
        if (playing != run)
            playing?.Cut();
        playing = run;
        run.Start();
        Motion.Join(this);
    }

    /// <summary>Ends what plays and puts all clips back to their start. What they have moved stays where it is.</summary>
    public void Stop()
    {
        playing?.Cut();
        Rewind();
    }

    /// <summary>Puts all clips back to their start; one that plays goes on from there.</summary>
    public void Rewind()
    {
        foreach (var run in runs ?? [])
            run.Time = 0;
    }

    public void Rewind(string name)
    {
        if (RunOf(Find(name)) is { } run)
            run.Time = 0;
    }

    /// <summary>Shows the clip as it is at <see cref="Time"/>, now.</summary>
    public void Sample() => Chosen?.Sample();

    /// <summary>Shows the start of the current clip, whatever plays.</summary>
    public void Reset()
    {
        if (Clip is not null)
            new ClipRun(Clip, Node).Sample();
    }

    void IMoving.Move()
    {
        // One that was stopped since the last frame must not show its start.
        if (IsPlaying)
            playing!.Move(Speed);
        if (!IsPlaying)
            Motion.Leave(this);
    }

    protected internal override void OnEnabled()
    {
        if (PlaysWhenEnabled)
            Play();
    }

    protected internal override void OnDisabled() => Stop();

    Clip? Find(string name) => Clip?.Name == name ? Clip : Clips.Find(c => c.Name == name);

    ClipRun? RunOf(Clip? clip)
    {
        if (clip is null)
            return null;
        var run = runs?.Find(r => r.Clip == clip);
        if (run is null)
        {
            run = new ClipRun(clip, Node);
            // A sleeping player is a pattern for others: it keeps nothing of its own.
            if (Node.IsLive)
                (runs ??= []).Add(run);
        }

        return run;
    }
}
