namespace Gridora.Engine;

/// <summary>One place from which a clip sounds, once a <see cref="Mixer"/> plays it. All settings can change while it does.</summary>
[Data]
public sealed class Voice
{
    /// <summary>A voice that is stopped fades out over so many frames: a sudden end would click.</summary>
    const int FadeFrames = 240;

    Playhead head = new() { Pitch = 1 };

    /// <summary>What was stopped and is still to fade.</summary>
    Playhead tail;
    bool on;

    /// <summary>Frames until a delayed play begins.</summary>
    long delay;

    /// <summary>Another clip ends the one that plays.</summary>
    public SoundClip? Clip
    {
        get => head.Clip;
        set
        {
            if (head.Clip == value)
                return;
            Stop();
            lock (Mixer.Gate)
                head.Clip = value;
        }
    }

    public float Volume { get; set; } = 1;

    /// <summary>From -1, only left, to 1, only right.</summary>
    public float Pan { get; set; }

    /// <summary>A silent voice plays on.</summary>
    public bool Mute { get; set; }

    /// <summary>Multiplies the speed, and so the pitch.</summary>
    public float Pitch
    {
        get => head.Pitch;
        set => head.Pitch = Math.Max(value, 0);
    }

    public bool Loop
    {
        get => head.Loop;
        set => head.Loop = value;
    }

    /// <summary>Seconds from the start of the clip. Set on a voice that does not play, it is where the next play begins.</summary>
    public double Position
    {
        get
        {
            lock (Mixer.Gate)
                return Clip is { } clip ? head.At / clip.Rate : 0;
        }
        set
        {
            lock (Mixer.Gate)
                head.At = Clip is { } clip ? Math.Clamp(value * clip.Rate, 0, clip.Frames) : 0;
        }
    }

    /// <summary>False also while a delayed play has not begun.</summary>
    public bool IsPlaying
    {
        get
        {
            lock (Mixer.Gate)
                return on && delay == 0;
        }
    }

    public void Stop()
    {
        lock (Mixer.Gate)
            End();
    }

    internal bool Begin(long after)
    {
        if (Clip is not { Frames: > 0 })
            return false;
        if (on)
            End();
        on = true;
        delay = Math.Max(after, 0);
        return true;
    }

    /// <summary>Adds the next sound to the buffer. False when nothing more comes.</summary>
    internal bool Mix(Span<float> stereo, float volume)
    {
        tail.Play(stereo[..Math.Min(stereo.Length, FadeFrames * 2)], 0, 0);
        tail = default;
        if (!on)
            return false;

        var silent = (int)Math.Min(delay, stereo.Length / 2);
        delay -= silent;
        stereo = stereo[(silent * 2)..];
        if (stereo.IsEmpty)
            return true;

        volume *= Mute ? 0 : Volume;
        on = head.Play(stereo, volume * Math.Min(1, 1 - Pan), volume * Math.Min(1, 1 + Pan));
        if (!on)
            head.Rewind();
        return on;
    }

    void End()
    {
        if (on)
            tail = head;
        on = false;
        head.Rewind();
    }
}
