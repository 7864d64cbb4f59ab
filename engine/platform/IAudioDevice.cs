namespace Gridora.Engine;

/// <summary>The audio output: 48,000 frames per second, two floats (stereo) per frame.</summary>
public interface IAudioDevice
{
    const int Rate = 48_000;

    /// <summary>Starts the output. The callback fills the buffers and runs on the audio thread.</summary>
    void Start(AudioFill fill);

    /// <summary>Stops the output until the next start.</summary>
    void Stop();
}

public delegate void AudioFill(Span<float> stereo);
