namespace Gridora.Engine;

/// <summary>A playback channel for one clip, played by a <see cref="Mixer"/>. All settings can change during playback.</summary>
[Data]
public sealed class Voice
{
    /// <summary>The length of the fade-out on stop, in sample frames: an abrupt end would click.</summary>
    const int FadeFrames = 240;

    Playhead head = new() { Pitch = 1 };

    /// <summary>The stopped playback that has yet to fade out.</summary>
    Playhead tail;
    bool on;

    /// <summary>Sample frames until a delayed playback starts.</summary>
    long delay;

    /// <summary>Setting a different clip stops playback.</summary>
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

    /// <summary>From -1 (left only) to 1 (right only).</summary>
    public float Pan { get; set; }

    /// <summary>Playback continues while muted.</summary>
    public bool Mute { get; set; }

    /// <summary>The playback speed factor, which also changes the pitch.</summary>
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

    /// <summary>Seconds from the start of the clip. If set while stopped, the next playback starts there.</summary>
    public double Position
    {
        get
        {
            lock (Mixer.Gate)
                return Clip is null ? 0 : head.At / IAudioDevice.Rate;
        }
        set
        {
            lock (Mixer.Gate)
                head.At = Clip is { } clip ? Math.Clamp(value * IAudioDevice.Rate, 0, clip.Samples.Length) : 0;
        }
    }

    /// <summary>False before a delayed playback starts.</summary>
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
        if (Clip is not { Samples.Length: > 0 })
            return false;
        if (on)
            End();
        on = true;
        delay = Math.Max(after, 0);
        return true;
    }

    /// <summary>Mixes the next samples into the buffer. False when playback has finished.</summary>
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
