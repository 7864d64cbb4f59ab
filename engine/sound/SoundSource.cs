namespace Gridora.Engine;

/// <summary>Plays one clip at a time. It falls silent when its node or the component itself is switched off.</summary>
public sealed class SoundSource : Component
{
    readonly Voice voice = new();

    /// <summary>Another clip ends the one that plays.</summary>
    public SoundClip? Clip { get => voice.Clip; set => voice.Clip = value; }

    public float Volume { get => voice.Volume; set => voice.Volume = value; }

    /// <summary>Multiplies the speed, and so the pitch.</summary>
    public float Pitch { get => voice.Pitch; set => voice.Pitch = value; }

    /// <summary>From -1, only left, to 1, only right.</summary>
    public float Pan { get => voice.Pan; set => voice.Pan = value; }

    public bool Loop { get => voice.Loop; set => voice.Loop = value; }

    /// <summary>A silent source plays on.</summary>
    public bool Mute { get => voice.Mute; set => voice.Mute = value; }

    /// <summary>Seconds from the start of the clip. Set on a source that does not play, it is where the next play begins.</summary>
    public float Position { get => (float)voice.Position; set => voice.Position = value; }

    public bool PlaysAtStart { get; set; }

    /// <summary>Stored, not heard: all sound comes from the screen.</summary>
    public float SpatialBlend { get; set; }

    /// <summary>Stored, not heard.</summary>
    public float MaxDistance { get; set; } = 500;

    /// <summary>False without a clip, and while a delayed play has not begun.</summary>
    public bool IsPlaying => voice.IsPlaying;

    /// <summary>Plays the clip, after so many seconds. One that plays begins anew.</summary>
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
