namespace Gridora.Engine;

/// <summary>What the player hears: all sound sources together.</summary>
public static class Speakers
{
    static Speakers() => Statics.OnReset(() => Mixer = new Mixer(new SilentAudio()));

    /// <summary>Multiplies every source.</summary>
    public static float Volume
    {
        get => Mixer.Volume;
        set => Mixer.Volume = value;
    }

    internal static Mixer Mixer { get; private set; } = new(new SilentAudio());

    internal static void Begin(IAudioDevice device) => Mixer = new Mixer(device) { Volume = Volume };
}
