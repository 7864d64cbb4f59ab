/*
 * Checks Mixer by playing voices and then pulling frames out of it by hand, so that time passes
 * only as frames are mixed and a test can compare single samples. xUnit builds a new instance per
 * test, which gives every test its own mixer and a fresh voice with a clip of four samples. Mix
 * fills an interleaved stereo buffer, and Left keeps its even indexes.
 */
using Gridora.Engine;

namespace Gridora.Tests.Sound;

public class MixerTest
{
    const int Rate = IAudioDevice.Rate;

    readonly SilentAudio device = new();
    readonly Mixer mixer;
    readonly Voice voice;

    public MixerTest()
    {
        mixer = new Mixer(device);
        voice = new Voice { Clip = Clip(0.1f, 0.2f, 0.3f, 0.4f) };
    }

    static SoundClip Clip(params float[] samples) => new("clip", samples);

    /// <summary>Mixes the next frames and returns the left channel.</summary>
    float[] Left(int frames) => [.. Mix(frames).Where((_, i) => i % 2 == 0)];

    float[] Mix(int frames)
    {
        var buffer = new float[frames * 2];
        mixer.Mix(buffer);
        // Rounding to four digits lets the tests compare floats for equality, even after scaling
        // or interpolation.
        return [.. buffer.Select(sample => MathF.Round(sample, 4))];
    }

    [Fact]
    public void A_clip_plays_unchanged_and_ends()
    {
        mixer.Play(voice);
        Assert.Equal([0.1f, 0.1f, 0.2f, 0.2f, 0.3f, 0.3f], Mix(3));
        Assert.True(voice.IsPlaying);
        Assert.Equal([0.4f, 0, 0], Left(3));
        Assert.False(voice.IsPlaying);
        Assert.Equal(0, voice.Position);
    }

    [Theory]
    [InlineData(2, new[] { 0.1f, 0.3f, 0, 0, 0 })]
    [InlineData(0.5f, new[] { 0.1f, 0.15f, 0.2f, 0.25f, 0.3f })]
    public void The_pitch_sets_the_speed(float pitch, float[] samples)
    {
        // A pitch of 2 takes every other sample, so four samples last two frames. At 0.5 the
        // values in between are interpolated: 0.15 lies halfway between 0.1 and 0.2.
        voice.Pitch = pitch;
        mixer.Play(voice);
        Assert.Equal(samples, Left(5));
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped_and_then_fades()
    {
        voice.Clip = Clip(0.5f, 0.5f);
        voice.Loop = true;
        mixer.Play(voice);
        Assert.All(Left(7), sample => Assert.Equal(0.5f, sample));
        voice.Stop();
        Assert.False(voice.IsPlaying);
        // Stop ends IsPlaying at once, but the mixer still fades the sound out: about half of the
        // 0.5 is left at frame 120 and nothing from frame 240 on.
        var tail = Left(500);
        Assert.InRange(tail[0], 0.4f, 0.5f);
        Assert.InRange(tail[120], 0.2f, 0.3f);
        Assert.All(tail[240..], sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void A_delayed_play_starts_on_the_exact_sample_and_is_not_playing_until_then()
    {
        mixer.Play(voice, after: 5.0 / Rate);
        // The delay of five frames spans two buffers: three silent frames here, then two more
        // before the first sample.
        Assert.Equal([0, 0, 0], Left(3));
        Assert.False(voice.IsPlaying);
        Assert.Equal([0, 0, 0.1f, 0.2f], Left(4));
        Assert.True(voice.IsPlaying);
    }

    [Fact]
    public void A_muted_voice_keeps_playing_silently()
    {
        voice.Mute = true;
        mixer.Play(voice);
        Assert.Equal([0, 0], Left(2));
        Assert.Equal((2.0 / Rate, true), (voice.Position, voice.IsPlaying));
    }

    [Fact]
    public void Volumes_and_pan_multiply()
    {
        (mixer.Volume, voice.Volume, voice.Pan) = (0.5f, 0.5f, 0.5f);
        voice.Clip = Clip(0.8f);
        mixer.Play(voice);
        // 0.8 * 0.5 * 0.5 gives 0.2 on the right, and the pan of 0.5 halves only the left, to 0.1.
        Assert.Equal([0.1f, 0.2f], Mix(1));
    }

    [Fact]
    public void A_volume_change_is_ramped()
    {
        voice.Clip = Clip([.. Enumerable.Repeat(0.5f, 100)]);
        mixer.Play(voice);
        // One frame at full volume gives the ramp a level to start from. The next four then fall
        // by 0.125 each.
        Left(1);
        voice.Volume = 0;
        Assert.Equal([0.375f, 0.25f, 0.125f, 0], Left(4));
    }

    [Fact]
    public void Playback_starts_at_a_position_set_beforehand()
    {
        voice.Position = 2.0 / Rate;
        mixer.Play(voice);
        Assert.Equal([0.3f], Left(1));
        voice.Position = 0;
        Assert.Equal([0.1f], Left(1));
        mixer.Play(voice);
        Assert.Equal(0, voice.Position);
    }

    [Fact]
    public void Without_a_clip_nothing_plays_and_another_clip_ends_the_first()
    {
        mixer.Play(voice);
        voice.Clip = Clip(0.9f);
        Assert.False(voice.IsPlaying);
        voice.Clip = null;
        mixer.Play(voice);
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void The_device_is_open_until_nothing_has_played_for_a_while()
    {
        var switched = new SwitchedDevice();
        var sounds = new Mixer(switched);
        bool IsOnAfter(int seconds)
        {
            sounds.Mix(new float[seconds * Rate * 2]);
            sounds.StopIfSilent();
            return switched.IsOn;
        }

        Assert.False(switched.IsOn);
        sounds.Play(voice);
        Assert.True(IsOnAfter(1));
        Assert.True(IsOnAfter(3));
        // Four seconds have been mixed by now. Playing again restarts the wait, so four more keep
        // the device on and the fifth turns it off.
        sounds.Play(voice);
        Assert.True(IsOnAfter(1));
        Assert.True(IsOnAfter(3));
        Assert.False(IsOnAfter(1));
        sounds.Play(voice);
        Assert.True(IsOnAfter(0));
    }

    [Fact]
    public void Loud_mixes_are_soft_clipped_and_never_exceed_one()
    {
        for (var i = 0; i < 6; i++)
            mixer.Play(new Voice { Clip = Clip(0.1f * (i + 1), -0.9f) });
        // The plain sums would be 2.1 and -5.4.
        var samples = Left(2);
        Assert.InRange(samples[0], 0.9f, 1);
        Assert.InRange(samples[1], -1, -0.99f);
    }

    sealed class SwitchedDevice : IAudioDevice
    {
        public bool IsOn { get; private set; }

        public void Start(AudioFill fill) => IsOn = true;

        public void Stop() => IsOn = false;
    }
}
