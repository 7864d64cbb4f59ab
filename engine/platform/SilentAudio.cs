namespace Gridora.Engine;

/// <summary>A null audio device. It consumes samples as its clock advances, so that sounds end on time.</summary>
public sealed class SilentAudio : IAudioDevice
{
    readonly float[] buffer = new float[2 * 1024];
    AudioFill? fill;
    double last, due;

    public void Start(AudioFill fill) => this.fill = fill;

    public void Stop() => fill = null;

    /// <summary>Advances to a time in seconds. Time spent paused is skipped.</summary>
    public void AdvanceTo(double now, bool paused)
    {
        var passed = now - last;
        last = now;
        if (fill is not { } mix || paused)
            return;
        due += passed * IAudioDevice.Rate;
        while (due >= 1)
        {
            var frames = Math.Min((int)due, buffer.Length / 2);
            mix(buffer.AsSpan(0, frames * 2));
            due -= frames;
        }
    }
}
