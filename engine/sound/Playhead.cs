namespace Gridora.Engine;

/// <summary>The playback position in a clip, and the gains last applied.</summary>
struct Playhead
{
    float left, right;
    bool moving;

    public SoundClip? Clip;

    /// <summary>The position, in sample frames of the clip.</summary>
    public double At;

    public float Pitch;
    public bool Loop;

    /// <summary>
    /// Mixes the next samples into the buffer and advances. The gain ramps to the given values, because jumps are audible. False when the
    /// clip has ended.
    /// </summary>
    public bool Play(Span<float> stereo, float toLeft, float toRight)
    {
        if (Clip is not { Frames: > 0 } clip)
            return false;
        if (!moving)
            (left, right, moving) = (toLeft, toRight, true);

        var sound = clip.Samples;
        var (channels, rightOffset) = (clip.Channels, clip.Channels - 1);
        var frames = clip.Frames;
        var step = (double)clip.Rate / IAudioDevice.Rate * Pitch;
        var (glideLeft, glideRight) = ((toLeft - left) / (stereo.Length / 2), (toRight - right) / (stereo.Length / 2));
        for (var i = 0; i < stereo.Length; i += 2)
        {
            if (At >= frames)
            {
                if (!Loop)
                    return false;
                At %= frames;
            }
            var frame = (int)At;
            var share = (float)(At - frame);
            var next = frame + 1 < frames ? frame + 1 : Loop ? 0 : frame;
            left += glideLeft;
            right += glideRight;
            stereo[i] += left * (sound[channels * frame] * (1 - share) + sound[channels * next] * share);
            stereo[i + 1] += right * (sound[channels * frame + rightOffset] * (1 - share) + sound[channels * next + rightOffset] * share);
            At += step;
        }
        (left, right) = (toLeft, toRight);
        return Loop || At < frames;
    }

    public void Rewind() => (At, moving) = (0, false);
}
