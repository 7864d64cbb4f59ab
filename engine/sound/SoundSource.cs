namespace Gridora.Engine;

/// <summary>Plays one clip at a time. It stops when it is disabled or its node is deactivated.</summary>
public sealed class SoundSource : Component
{
    readonly Voice voice = new();

    /// <summary>Setting a different clip stops playback.</summary>
    public SoundClip? Clip { get => voice.Clip; set => voice.Clip = value; }

    public float Volume { get => voice.Volume; set => voice.Volume = value; }

    /// <summary>The playback speed factor, which also changes the pitch.</summary>
    public float Pitch { get => voice.Pitch; set => voice.Pitch = value; }

    /// <summary>From -1 (left only) to 1 (right only).</summary>
    public float Pan { get => voice.Pan; set => voice.Pan = value; }

    public bool Loop { get => voice.Loop; set => voice.Loop = value; }

    /// <summary>Playback continues while muted.</summary>
    public bool Mute { get => voice.Mute; set => voice.Mute = value; }

    /// <summary>Seconds from the start of the clip. If set while stopped, the next playback starts there.</summary>
    public float Position { get => (float)voice.Position; set => voice.Position = value; }

    public bool PlaysAtStart { get; set; }

    /// <summary>Stored but unused: there is no spatial audio.</summary>
    public float SpatialBlend { get; set; }

    /// <summary>Stored but unused.</summary>
    public float MaxDistance { get; set; } = 500;

    /// <summary>False without a clip, and before a delayed playback starts.</summary>
    public bool IsPlaying => voice.IsPlaying;

    /// <summary>Plays the clip after a delay in seconds. Restarts it if it is playing.</summary>
    public void Play(float after = 0)
    {
        if (IsOn)
            Speakers.Mixer.Play(voice, after);
    }

    public void Stop() => voice.Stop();

    protected internal override void OnStarted()
    {
        if (PlaysAtStart)
            Play();
    }

    protected internal override void OnDisabled() => Stop();
}
