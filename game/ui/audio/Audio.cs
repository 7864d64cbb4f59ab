/*
 * Holds the shared state of the audio component and switches it between enabled, disabled and
 * paused. OnCreated reads the stored choices, then builds the pool and the music source on its own
 * node. The static methods reach that instance through LiveInstance. Each update advances the
 * music, then the fades, and raises OnAudioUpdate last. Pausing is separate from the enabled
 * flags, so OnResume checks them before it unmutes the pool or restarts the music.
 */
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Plays sounds by name. The scene has one instance, used through the static methods, which do nothing without it. The player's
/// on/off choices persist across restarts.
/// </summary>
public sealed partial class Audio : Component
{
    const string SoundsKey = "SoundsEnabled";
    const string MusicsKey = "MusicsEnabled";

    /// <summary>
    /// The instance and the subscribers are static, so without this reset an earlier run's handlers
    /// would still be called.
    /// </summary>
    static Audio() => Statics.OnReset(() =>
    {
        Instance = null;
        OnAudioUpdate = null;
    });

    /// <summary>The pool size: how many sounds can play at once, not counting music and positional sounds.</summary>
    public int AUDIO_SOURCES = 16;

    public AudioDatabase audioDatabase = new();

    /// <summary>Sources placed in the scene. Disabling sounds mutes these, while pooled sounds play to their end.</summary>
    readonly List<SoundSource> sounds3DList = [];

    /// <summary>
    /// Makes a repeated pause do nothing, so it cannot overwrite the saved music position. Play
    /// also reads it to silence the speakers.
    /// </summary>
    bool sourcesPaused;

    public static Audio? Instance { get; private set; }

    /// <summary>Raised at the end of this component's update, every frame.</summary>
    public static event Action? OnAudioUpdate;

    public bool SoundsEnabled { get; private set; } = true;

    public bool MusicsEnabled { get; private set; } = true;

    static Audio? LiveInstance => Instance.Alive() ? Instance : null;

    public static bool GetSoundEnabled() => LiveInstance?.SoundsEnabled ?? false;

    public static bool GetMusicsEnabled() => LiveInstance?.MusicsEnabled ?? false;

    /// <summary>Not persisted.</summary>
    public static void SetSoundEnabled(bool on)
    {
        if (LiveInstance is { } audio)
            audio.SoundsEnabled = on;
    }

    /// <summary>Not persisted.</summary>
    public static void SetMusicsEnabled(bool on)
    {
        if (LiveInstance is { } audio)
            audio.MusicsEnabled = on;
    }

    public static void EnableSounds() => LiveInstance?.SwitchSounds(true);

    public static void DisableSounds() => LiveInstance?.SwitchSounds(false);

    public static void EnableMusics(float baseVolume)
    {
        if (LiveInstance is not { } audio)
            return;
        // The old playback stops first. The choice is stored before the source is checked, so it
        // persists even without a music source.
        StopMusic();
        audio.MusicsEnabled = true;
        Store(MusicsKey, true);
        if (audio.musicSource is not { } source)
            return;
        if (source.Clip is { } clip)
            audio.lastMusicString = clip.Name;
        source.Play();
        source.Volume = baseVolume;
    }

    public static void DisableMusics()
    {
        if (LiveInstance is not { } audio)
            return;
        audio.MusicsEnabled = false;
        Store(MusicsKey, false);
        StopMusic();
        SetMusicVolume(0);
    }

    public static void OnPause()
    {
        if (LiveInstance is not { sourcesPaused: false, musicSource: { } music } audio)
            return;
        // Sources are muted, not stopped. The music position is saved because OnResume goes back
        // to it.
        audio.sourcesPaused = true;
        foreach (var source in audio.sourcesArray)
            source.Mute = true;
        music.Mute = true;
        audio.lastMusicOffset = music.Position;
        Speakers.Volume = 0;
    }

    public static void OnResume()
    {
        if (LiveInstance is not { sourcesPaused: true, musicSource: { } music } audio)
            return;
        audio.sourcesPaused = false;
        // With sounds disabled the pool stays muted; Play unmutes the source it picks.
        if (audio.SoundsEnabled)
            foreach (var source in audio.sourcesArray)
                source.Mute = false;
        if (audio.MusicsEnabled)
        {
            music.Mute = false;
            music.Stop();
            music.Position = audio.lastMusicOffset;
            music.Play();
        }

        Speakers.Volume = 1;
        foreach (var ambient in World.FindAll<Ambient3DSound>())
            ambient.Unmute();
    }

    protected override void OnCreated()
    {
        Instance = this;
        // Instance is already set here, but the pool stays empty, so Play drops each sound with a
        // warning.
        if (AUDIO_SOURCES < 1)
        {
            Log.Error("[ ERROR ] : AudioManager::Initialize -> please specify pool size in the inspector!");
            return;
        }

        SoundsEnabled = Preferences.GetInt(SoundsKey, 1) > 0;
        MusicsEnabled = Preferences.GetInt(MusicsKey) > 0;
        // Collected before the pool exists, and only sources with a clip. Sources added later are
        // not picked up here.
        sounds3DList.AddRange(World.FindAll<SoundSource>().Where(s => s.Clip is not null));
        sourcesArray = [.. Enumerable.Range(0, AUDIO_SOURCES).Select(_ => Node.Add<SoundSource>())];
        musicSource = Node.Add<SoundSource>(s => s.Loop = true);
        Speakers.Volume = 1;
    }

    protected override void OnUpdate()
    {
        if (MusicsEnabled && musicSource is { } music)
            UpdateMusic(music);
        // Fades stand still while sounds are disabled. At 0.005 per frame, a fade from volume 1
        // takes about 200 frames.
        if (SoundsEnabled)
            FadeSounds();
        OnAudioUpdate?.Invoke();
    }

    static void Store(string key, bool on)
    {
        Preferences.SetInt(key, on ? 1 : 0);
        Preferences.Save();
    }

    void SwitchSounds(bool on)
    {
        SoundsEnabled = on;
        Store(SoundsKey, on);
        // Scene sources can be destroyed after they were collected, so dead ones are dropped
        // before Mute is set.
        sounds3DList.RemoveAll(s => !s.Alive());
        foreach (var source in sounds3DList)
            source.Mute = !on;
    }
}
