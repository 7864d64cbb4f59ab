namespace Gridora.Engine;

/// <summary>Adds up all that sounds at the moment. The device is opened when the first voice plays.</summary>
public sealed class Mixer(IAudioDevice device)
{
    /// <summary>Sums beyond this are bent, so that they never pass 1 and never crack.</summary>
    const float Straight = 0.75f;

    /// <summary>A voice that is stopped fades out over so many frames: a sudden end would click.</summary>
    const int FadeFrames = 240;

    /// <summary>Guards all voices. The device's thread holds it while it fills a buffer, others for an instant.</summary>
    readonly Lock gate = new();
    readonly List<Voice> playing = [];
    readonly List<Playhead> fading = [];
    bool started;

    /// <summary>Multiplies all voices.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Fills a buffer with the next sound, two floats a frame.</summary>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (gate)
        {
            foreach (var head in fading)
                head.Play(stereo[..Math.Min(stereo.Length, FadeFrames * 2)], 0, 0);
            fading.Clear();
            for (var i = playing.Count - 1; i >= 0; i--)
            {
                if (!playing[i].Mix(stereo, Volume))
                    playing.RemoveAt(i);
            }
        }
        foreach (ref var sample in stereo)
        {
            var size = Math.Abs(sample);
            if (size > Straight)
                sample = MathF.CopySign(Straight + (1 - Straight) * MathF.Tanh((size - Straight) / (1 - Straight)), sample);
        }
    }

    internal Lock.Scope Enter() => gate.EnterScope();

    internal void Add(Voice voice)
    {
        if (!playing.Contains(voice))
            playing.Add(voice);
    }

    internal void Remove(Voice voice, Playhead head)
    {
        if (playing.Remove(voice))
            fading.Add(head);
    }

    internal void StartDevice()
    {
        if (started)
            return;
        started = true;
        device.Start(Mix);
    }
}
