namespace Gridora.Engine;

/// <summary>A sound device that nobody hears. It asks for sound as its clock is moved on, so that sounds end when they should.</summary>
public sealed class SilentAudio : IAudioDevice
{
    readonly float[] buffer = new float[2 * 1024];
    AudioFill? fill;
    double last, due;

    public void Start(AudioFill fill) => this.fill = fill;

    /// <summary>Tells the time in seconds. What passed while paused is not played.</summary>
    public void AdvanceTo(double now, bool paused)
    {
        var passed = now - last;
        last = now;
        if (fill == null || paused)
            return;
        due += passed * IAudioDevice.Rate;
        while (due >= 1)
        {
            var frames = Math.Min((int)due, buffer.Length / 2);
            fill(buffer.AsSpan(0, frames * 2));
            due -= frames;
        }
    }
}
