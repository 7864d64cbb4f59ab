namespace Gridora.Engine;

/// <summary>Mixes all playing voices. The device is open only while something plays, and for a few seconds more.</summary>
public sealed class Mixer(IAudioDevice device)
{
    /// <summary>Samples above this level are soft-clipped, so that they never exceed 1 and crackle.</summary>
    const float Knee = 0.75f;

    /// <summary>An open device uses CPU time and keeps the sound card on, even when nothing plays.</summary>
    const int SilentSecondsBeforeStop = 4;

    readonly List<Voice> voices = [];
    bool started;
    int silentFrames;

    /// <summary>The master volume.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Guards all voices. The audio thread holds it while filling a buffer, other threads only briefly.</summary>
    internal static Lock Gate { get; } = new();

    /// <summary>Plays the voice's clip after a delay in seconds. A playing voice restarts; one without a clip does nothing.</summary>
    public void Play(Voice voice, double after = 0)
    {
        lock (Gate)
        {
            if (!voice.Begin((long)(after * IAudioDevice.Rate)))
                return;
            if (!voices.Contains(voice))
                voices.Add(voice);
            silentFrames = 0;
        }
        if (started)
            return;
        started = true;
        device.Start(Mix);
    }

    /// <summary>Closes the device if nothing has played for a while. Called every frame.</summary>
    public void StopIfSilent()
    {
        lock (Gate)
        {
            if (!started || silentFrames < SilentSecondsBeforeStop * IAudioDevice.Rate)
                return;
        }
        started = false;
        device.Stop();
    }

    /// <summary>Fills a buffer with the next samples, two floats per frame.</summary>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (Gate)
        {
            silentFrames = voices.Count == 0 ? silentFrames + stereo.Length / 2 : 0;
            for (var i = voices.Count - 1; i >= 0; i--)
            {
                if (!voices[i].Mix(stereo, Volume))
                    voices.RemoveAt(i);
            }
        }
        foreach (ref var sample in stereo)
        {
            var size = Math.Abs(sample);
            if (size > Knee)
                sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((size - Knee) / (1 - Knee)), sample);
        }
    }
}
