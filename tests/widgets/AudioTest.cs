/*
 * Tests the static sound calls of Audio against a small pool of sources and a single clip. The
 * constructor makes a pool of two, and Playing counts the busy sources below that first instance,
 * so sources made elsewhere do not enter the count. Time moves only through Host.Steps, which
 * makes ends, delays and fades exact enough to check. Some tests make a further Audio to see what
 * a new instance takes over or how it copes with an empty pool.
 */
using Gridora.Engine;
using Gridora.Tests.Engine;
using Gridora.Ui;

namespace Gridora.Tests.Widgets;

public class AudioTest : EngineTest
{
    /// <summary>
    /// One second of silence: a test that steps further than that sees an unlooped bell end.
    /// </summary>
    static readonly SoundClip bell = new("Bell", new float[IAudioDevice.Rate]);

    readonly Audio audio;

    public AudioTest() => audio = MakeAudio(2);

    static Audio MakeAudio(int sources) => Node.Make("Audio").Add<Audio>(a =>
    {
        a.AUDIO_SOURCES = sources;
        a.audioDatabase.Add(bell);
    });

    int Playing => audio.Node.GetAll<SoundSource>().Count(s => s.IsPlaying);

    [Fact]
    public void A_sound_that_finds_no_free_source_is_dropped()
    {
        // The loop and the second call fill the pool of two, so the third call is dropped. After 5
        // × 0.25 = 1.25 seconds the one-second bell has ended and the loop remains, which frees a
        // source for the last call.
        Audio.PlaySound("bell", 1, loop: true);
        Audio.PlaySound("bell", 1);
        Audio.PlaySound("bell", 1);
        Assert.Equal(2, Playing);
        Host.Steps(5, 0.25f);
        Assert.Equal(1, Playing);
        Audio.PlaySound("bell", 1);
        Assert.Equal(2, Playing);
    }

    [Fact]
    public void Playing_ignores_the_case_of_a_name_but_IsPlayingSound_does_not()
    {
        Audio.PlaySound("bell", 1);
        Assert.Equal((true, false), (Audio.IsPlayingSound("Bell"), Audio.IsPlayingSound("bell")));
        Audio.PlaySound("no such sound", 1);
        Assert.Equal(1, Playing);
        Audio.StopSound("Bell");
        Assert.Equal(0, Playing);
    }

    [Fact]
    public void Each_range_overload_numbers_its_sounds_in_its_own_way()
    {
        var played = new HashSet<string>();
        // The set holds names just past the expected ranges, such as hit3 and hit04, so that a
        // bound that is off by one shows up.
        foreach (var name in (string[])["hit0", "hit1", "hit2", "hit3", "hit01", "hit02", "hit03", "hit04"])
            audio.audioDatabase.Add(new SoundClip(name, [0, 0]));
        string[] Played(Action play)
        {
            played.Clear();
            // The choice is random, so sixty rounds make it very unlikely that a name in the range
            // is missed.
            for (var i = 0; i < 60; i++)
            {
                play();
                played.UnionWith(audio.Node.GetAll<SoundSource>().Where(s => s.IsPlaying).Select(s => s.Clip!.Name));
                // Frees the sources for the next round, as the pool of two would otherwise fill up
                // and drop sounds.
                Audio.StopAllSources();
            }

            return [.. played.Order()];
        }

        // With 1 and 3, the first form pads to two digits and includes 3, and the pitch form does
        // not pad and leaves 3 out. With 3 alone, the numbers run from 0 to 2.
        Assert.Equal(["hit01", "hit02", "hit03"], Played(() => Audio.PlaySoundRangeMinMax("hit", 1, 3)));
        Assert.Equal(["hit0", "hit1", "hit2"], Played(() => Audio.PlaySoundRangeMinMax("hit", 3)));
        Assert.Equal(["hit1", "hit2"], Played(() => Audio.PlaySoundRangeMinMaxWithPitch("hit", 1, 3, 1, 1)));
    }

    [Fact]
    public void An_ambient_sound_plays_once_and_until_it_is_stopped()
    {
        Audio.PlayAmbientSound("Bell", 0.2f);
        Audio.PlayAmbientSound("Bell", 0.2f);
        // Two seconds outlast the one-second clip, so a count of 1 shows both that it repeats and
        // that the second call added nothing.
        Host.Steps(8, 0.25f);
        Assert.Equal(1, Playing);
        Audio.StopAmbientSounds();
        Assert.Equal(0, Playing);
        Audio.PlayAmbientSound("Bell", 0.2f);
        Assert.Equal(1, Playing);
    }

    [Fact]
    public void A_delayed_sound_plays_unless_sounds_were_switched_off_meanwhile()
    {
        Audio.PlaySoundDelayed("bell", 0.5f);
        Host.Steps(4, 0.1f);
        Assert.Equal(0, Playing);
        Host.Steps(2, 0.1f);
        Assert.Equal(1, Playing);
        // The first bell started at about 0.5 seconds and lasts until 1.5. The check comes at 1.2,
        // so the 1 it finds is that bell, and the delayed one was not added.
        Audio.PlaySoundDelayed("bell", 0.5f);
        Audio.SetSoundEnabled(false);
        Host.Steps(6, 0.1f);
        Assert.Equal(1, Playing);
    }

    [Fact]
    public void The_sound_switch_is_saved_and_does_not_stop_playing_sounds()
    {
        Assert.Equal((true, false), (Audio.GetSoundEnabled(), Audio.GetMusicsEnabled()));
        // A source outside the pool. Switching sounds off mutes it, while the bell from the pool
        // plays on.
        var sceneSound = Node.Make("fountain").Add<SoundSource>(s => s.Clip = bell);
        MakeAudio(2);
        Audio.PlaySound("bell", 1);
        Audio.DisableSounds();
        Assert.Equal((true, true), (Audio.IsPlayingSound("Bell"), sceneSound.Mute));
        // A new instance starts with the saved switch, so sounds are still off.
        MakeAudio(2);
        Assert.False(Audio.GetSoundEnabled());
        Audio.EnableSounds();
        Assert.Equal((true, false, 1), (Audio.GetSoundEnabled(), sceneSound.Mute, Preferences.GetInt("SoundsEnabled")));
    }

    [Fact]
    public void Music_fades_in_to_its_volume_and_out_to_silence()
    {
        Audio.EnableMusics(1);
        Audio.FadeInMusic("bell", 2, 0.5f, 0, 0);
        // The fade takes about a second: it is still running after 0.9 and over after 1.1.
        Host.Steps(9, 0.1f);
        Assert.True(Audio.IsFadingInMusic());
        Host.Steps(2, 0.1f);
        Assert.False(Audio.IsFadingInMusic());
        Assert.Equal(0.5f, Audio.GetMusicVolume(), 0.06f);
        Audio.FadeOutMusic(1);
        // Halfway through a one-second fade from 0.5 the volume is near 0.25. At 1.1 seconds the
        // music has stopped altogether.
        Host.Steps(5, 0.1f);
        Assert.Equal(0.25f, Audio.GetMusicVolume(), 0.03f);
        Assert.True(Audio.IsPlayingMusic("bell"));
        Host.Steps(6, 0.1f);
        Assert.Equal((false, false), (Audio.IsPlayingMusic("bell"), Audio.IsFadingOutMusic()));
    }

    [Fact]
    public void A_pause_mutes_all_until_the_first_resume()
    {
        Audio.PlaySound("bell", 1);
        Audio.OnPause();
        // Pauses do not nest: after two of them a single resume unmutes the sources.
        Audio.OnPause();
        Assert.Equal(0, Speakers.Volume);
        // A sound meant for the pause needs the speakers, so their volume returns to 1 while the
        // pause lasts.
        Audio.PlaySound("bell", playInPause: true);
        Assert.Equal(1, Speakers.Volume);
        Audio.OnResume();
        Assert.All(audio.Node.GetAll<SoundSource>().SkipLast(1), s => Assert.False(s.Mute));
        Audio.OnResume();
        Assert.Equal(1, Speakers.Volume);
    }

    [Fact]
    public void A_pool_size_of_zero_logs_an_error_and_plays_nothing()
    {
        MakeAudio(0);
        Assert.Contains("pool size", Assert.Single(Log.Errors));
        Log.ClearErrors();
        // With no source to use, these calls must pass without throwing.
        Audio.PlaySound("bell", 1);
        Audio.PlayMusic("bell", 1);
        Audio.OnPause();
        Assert.False(Audio.IsPlayingSound("Bell"));
    }

    [Fact]
    public void A_positional_sound_plays_while_the_camera_is_near()
    {
        var camera = Node.Make("camera");
        camera.Tag = "MainCamera";
        // The sound reaches 10 units: at 50 the camera is too far, and at 5 it is near enough.
        camera.Rect.World = new(50, 0, 0);
        var node = Node.Make("crowd");
        var source = node.Add<SoundSource>(s => (s.Clip, s.Loop, s.MaxDistance) = (bell, true, 10));
        node.Add<Ambient3DSound>();
        Host.Steps(3, 0.2f);
        Assert.False(source.IsPlaying);
        camera.Rect.World = new(5, 0, 0);
        Host.Steps(2, 0.2f);
        Assert.True(source.IsPlaying);
        Audio.SetSoundEnabled(false);
        Host.Step();
        Assert.True(source.Mute);
    }
}
