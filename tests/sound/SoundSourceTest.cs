/*
 * Checks SoundSource on nodes copied from one shared template whose source plays at start, with
 * host steps moving the game and its sound on by a chosen time.
 */
using Gridora.Engine;
using Gridora.Tests.Engine;

namespace Gridora.Tests.Sound;

public class SoundSourceTest : EngineTest
{
    /// <summary>
    /// One second of silence, so that four steps of 0.25 play it to its end.
    /// </summary>
    static readonly SoundClip second = new("second", new float[IAudioDevice.Rate]);

    static readonly Template template = Template.Of("bell", node =>
    {
        var source = node.Add<SoundSource>();
        (source.Clip, source.Volume, source.PlaysAtStart) = (second, 0.5f, true);
    });

    [Fact]
    public void Each_copy_of_a_template_has_a_sound_of_its_own()
    {
        var (one, other) = (template.Copy().Get<SoundSource>()!, template.Copy().Get<SoundSource>()!);
        Host.Step();
        other.Volume = 1;
        other.Stop();
        Assert.Equal((second, 0.5f, true), (one.Clip, one.Volume, one.IsPlaying));
        Host.Steps(4, 0.25f);
        Assert.False(one.IsPlaying);
    }

    [Fact]
    public void It_plays_only_while_its_node_is_active()
    {
        var source = template.Copy().Get<SoundSource>()!;
        Host.Step();
        source.Node.SetActive(false);
        Assert.False(source.IsPlaying);
        // Play on an inactive node has no effect on IsPlaying, so the test has to call it again
        // after reactivating the node.
        source.Play();
        Assert.False(source.IsPlaying);
        source.Node.SetActive(true);
        source.Play();
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void Sound_plays_in_real_time_regardless_of_the_time_scale()
    {
        var source = template.Copy().Get<SoundSource>()!;
        Host.Step();
        Time.Scale = 0;
        Host.Step(0.25f);
        // A quarter of a second has passed for the sound, although the game's time stood still.
        Assert.Equal(0.25f, source.Position, 0.02f);
    }
}
