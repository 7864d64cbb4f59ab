namespace Gridora.Engine;

/// <summary>
/// Plays clips on its node, one at a time. Each clip keeps its own position: an interrupted clip resumes from there, while one that ended
/// or was stopped starts over.
/// </summary>
public sealed class ClipPlayer : Component, IMoving
{
    List<ClipRun>? runs;
    ClipRun? playing;

    /// <summary>Clips that can be played by name. The current one need not be among them.</summary>
    public List<Clip> Clips { get; set; } = [];

    /// <summary>The current clip, played when no other is specified.</summary>
    public Clip? Clip { get; set; }

    /// <summary>Plays the current clip each time the node becomes active.</summary>
    public bool PlaysWhenEnabled { get; set; }

    public float Speed { get; set => field = Math.Max(0, value); } = 1;

    public bool IsPlaying => playing is { IsRunning: true };

    /// <summary>Position in seconds in the playing clip, or else in the current one. Seeking fires no events.</summary>
    public float Time
    {
        get => Chosen?.Time ?? 0;
        set
        {
            if (Chosen is { } run)
                run.Time = value;
        }
    }

    /// <summary><see cref="Time"/> as a fraction of the clip's length.</summary>
    public float NormalizedTime
    {
        get => Chosen is { Clip.Length: > 0 } run ? run.Time / run.Clip.Length : 0;
        set => Time = value * (Chosen?.Clip.Length ?? 0);
    }

    ClipRun? Chosen => IsPlaying ? playing : RunOf(Clip);

    /// <summary>Plays the current clip. An empty clip doesn't play, so that nothing waits for it to end.</summary>
    public void Play() => Play(Clip);

    /// <summary>Plays a clip by name; does nothing if there is no such clip.</summary>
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

    /// <summary>Stops playback and rewinds all clips. Animated properties keep their current values.</summary>
    public void Stop()
    {
        playing?.Cut();
        Rewind();
    }

    /// <summary>Rewinds all clips; a playing clip continues from its start.</summary>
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

    /// <summary>Immediately applies the clip's values at <see cref="Time"/>.</summary>
    public void Sample() => Chosen?.Sample();

    /// <summary>Applies the current clip's start values, regardless of what is playing.</summary>
    public void Reset()
    {
        if (Clip is not null)
            new ClipRun(Clip, Node).Sample();
    }

    void IMoving.Move()
    {
        // A clip stopped since the last frame must not apply its start values.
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

    protected internal override void OnDisabled()
    {
        if (IsPlaying && playing!.Clip is { EndsWhenDisabled: true } clip)
        {
            Time = clip.Length;
            Sample();
        }

        Stop();
    }

    Clip? Find(string name) => Clip?.Name == name ? Clip : Clips.Find(c => c.Name == name);

    ClipRun? RunOf(Clip? clip)
    {
        if (clip is null)
            return null;
        var run = runs?.Find(r => r.Clip == clip);
        if (run is null)
        {
            run = new ClipRun(clip, Node);
            // A player in a template must not store playback state.
            if (Node.IsLive)
                (runs ??= []).Add(run);
        }

        return run;
    }
}
