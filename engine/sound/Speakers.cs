namespace Gridora.Engine;

/// <summary>The audio output that all sound sources play through.</summary>
public static class Speakers
{
    static Speakers() => Statics.OnReset(() => Mixer = new Mixer(new SilentAudio()));

    /// <summary>The master volume.</summary>
    public static float Volume
    {
        get => Mixer.Volume;
        set => Mixer.Volume = value;
    }

    internal static Mixer Mixer { get; private set; } = new(new SilentAudio());

    internal static void Begin(IAudioDevice device) => Mixer = new Mixer(device) { Volume = Volume };
}
