namespace Gridora.Engine;

/// <summary>The playback position in a clip, and the gains last applied.</summary>
struct Playhead
{
    float left, right;
    bool moving;

    public SoundClip? Clip;

    /// <summary>The position, in samples of the clip.</summary>
    public double At;

    public float Pitch;
    public bool Loop;

    /// <summary>
    /// Mixes the next samples into the buffer and advances. The gain ramps to the given values, because jumps are audible. False when the
    /// clip has ended.
    /// </summary>
    public bool Play(Span<float> stereo, float toLeft, float toRight)
    {
        if (Clip is not { Samples.Length: > 0 } clip)
            return false;
        if (!moving)
            (left, right, moving) = (toLeft, toRight, true);

        var sound = clip.Samples;
        var (glideLeft, glideRight) = ((toLeft - left) / (stereo.Length / 2), (toRight - right) / (stereo.Length / 2));
        for (var i = 0; i < stereo.Length; i += 2)
        {
            if (At >= sound.Length)
            {
                if (!Loop)
                    return false;
                At %= sound.Length;
            }
            var frame = (int)At;
            var share = (float)(At - frame);
            var next = frame + 1 < sound.Length ? frame + 1 : Loop ? 0 : frame;
            left += glideLeft;
            right += glideRight;
            var sample = sound[frame] * (1 - share) + sound[next] * share;
            stereo[i] += left * sample;
            stereo[i + 1] += right * sample;
            At += Pitch;
        }
        (left, right) = (toLeft, toRight);
        return Loop || At < sound.Length;
    }

    public void Rewind() => (At, moving) = (0, false);
}
