namespace Gridora.Engine;

/// <summary>One place from which a clip sounds. All settings can change while it does.</summary>
public sealed class Voice(Mixer mixer)
{
    Playhead head = new() { Pitch = 1 };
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
            using (mixer.Enter())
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
            using (mixer.Enter())
                return Clip is { } clip ? head.At / clip.Rate : 0;
        }
        set
        {
            using (mixer.Enter())
                head.At = Clip is { } clip ? Math.Clamp(value * clip.Rate, 0, clip.Frames) : 0;
        }
    }

    /// <summary>False also while a delayed play has not begun.</summary>
    public bool IsPlaying
    {
        get
        {
            using (mixer.Enter())
                return on && delay == 0;
        }
    }

    /// <summary>Plays the clip, after so many seconds. One that plays begins anew. Without a clip nothing plays.</summary>
    public void Play(double after = 0)
    {
        if (Clip is not { Frames: > 0 })
            return;
        if (on)
            Stop();
        using (mixer.Enter())
        {
            on = true;
            delay = (long)Math.Max(after * IAudioDevice.Rate, 0);
            mixer.Add(this);
        }
        mixer.StartDevice();
    }

    public void Stop()
    {
        using (mixer.Enter())
        {
            mixer.Remove(this, head);
            End();
        }
    }

    /// <summary>Adds the next sound to the buffer. False when it is over.</summary>
    internal bool Mix(Span<float> stereo, float volume)
    {
        var silent = (int)Math.Min(delay, stereo.Length / 2);
        delay -= silent;
        stereo = stereo[(silent * 2)..];
        if (stereo.IsEmpty)
            return true;

        volume *= Mute ? 0 : Volume;
        if (head.Play(stereo, volume * Math.Min(1, 1 - Pan), volume * Math.Min(1, 1 + Pan)))
            return true;
        End();
        return false;
    }

    void End()
    {
        on = false;
        head.Rewind();
    }
}
