namespace Gridora.Engine;

/// <summary>Where mixed sound goes: 48,000 frames a second, two floats a frame.</summary>
public interface IAudioDevice
{
    const int Rate = 48_000;

    /// <summary>Sets who fills the buffers. It is called on the device's own thread.</summary>
    void Start(AudioFill fill);
}

public delegate void AudioFill(Span<float> stereo);
