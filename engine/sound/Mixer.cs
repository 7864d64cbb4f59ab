namespace Gridora.Engine;

/// <summary>Adds up all voices that sound at the moment. The device is opened when the first one plays.</summary>
public sealed class Mixer(IAudioDevice device)
{
    /// <summary>Sums beyond this are bent, so that they never pass 1 and never crack.</summary>
    const float Straight = 0.75f;

    readonly List<Voice> voices = [];
    bool started;

    /// <summary>Multiplies all voices.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Guards all voices. The device's thread holds it while it fills a buffer, others for an instant.</summary>
    internal static Lock Gate { get; } = new();

    /// <summary>Plays the voice's clip, after so many seconds. One that plays begins anew. Without a clip nothing plays.</summary>
    public void Play(Voice voice, double after = 0)
    {
        lock (Gate)
        {
            if (!voice.Begin((long)(after * IAudioDevice.Rate)))
                return;
            if (!voices.Contains(voice))
                voices.Add(voice);
        }
        if (started)
            return;
        started = true;
        device.Start(Mix);
    }

    /// <summary>Fills a buffer with the next sound, two floats a frame.</summary>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (Gate)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
            {
                if (!voices[i].Mix(stereo, Volume))
                    voices.RemoveAt(i);
            }
        }
        foreach (ref var sample in stereo)
        {
            var size = Math.Abs(sample);
            if (size > Straight)
                sample = MathF.CopySign(Straight + (1 - Straight) * MathF.Tanh((size - Straight) / (1 - Straight)), sample);
        }
    }
}
