using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Decides whether a sound is played: both the player and the configuration can disable sounds.</summary>
public sealed class AudioManager : BaseManager, IDependantModule
{
    /// <summary>The frame in which each sound was last started.</summary>
    readonly Dictionary<string, int> startFrames = [];

    bool forceDisable;

    /// <summary>Raised after each configuration update. The argument is whether the configuration allows sounds.</summary>
    public event Action<bool>? OnActivationRequested;

    public IReadOnlyList<Type> DependenceManagers => [typeof(ConfigurationManager)];

    /// <summary>A negative volume selects the default volume.</summary>
    public static float InternalGetVolume(float volume) => volume >= 0 ? volume : Databases.GetSetting<GenericSettings>().SoundsVolume;

    public void Enable()
    {
        Managers.Get<ConfigurationManager>()!.OnConfigurationUpdateEnded += ReadConfiguration;
        // The first update may have finished before this manager was created.
        ReadConfiguration();
    }

    public void Disable() => Managers.Get<ConfigurationManager>()!.OnConfigurationUpdateEnded -= ReadConfiguration;

    /// <summary>Starts a sound at most once per frame. Several at the same time would only be louder, and distort.</summary>
    public void PlaySound([Names(NamesAttribute.Sound)] string name, float volume = -1, float pitch = 1)
    {
        if (!MayPlay(name) || startFrames.GetValueOrDefault(name) == Time.Frame)
            return;
        startFrames[name] = Time.Frame;
        Audio.PlaySoundWithPitch(name, InternalGetVolume(volume), pitch);
    }

    public void PlayAmbientSound([Names(NamesAttribute.Sound)] string name, float volume)
    {
        if (MayPlay(name))
            Audio.PlayAmbientSound(name, InternalGetVolume(volume));
    }

    public void StopActiveAmbientSounds() => Audio.StopAmbientSounds();

    /// <summary>Whether the configuration allows sounds at all.</summary>
    public bool IsEnabled() => !forceDisable;

    public bool IsSoundEnabled() => Audio.GetSoundEnabled();

    public bool IsMusicEnabled() => Audio.GetMusicsEnabled();

    /// <summary>Applies and persists the player's choice.</summary>
    public void MuteSounds(bool mute)
    {
        if (mute)
            Audio.DisableSounds();
        else
            Audio.EnableSounds();
    }

    public void MuteMusic(bool mute)
    {
        if (mute)
            Audio.DisableMusics();
        else
            Audio.EnableMusics(1);
    }

    /// <summary>Not persisted; neither are EnableMusic, MuteAll and UnmuteAll.</summary>
    public void EnableSounds(bool on) => Audio.SetSoundEnabled(on);

    public void EnableMusic(bool on) => Audio.SetMusicsEnabled(on);

    public void MuteAll() => EnableAll(false);

    public void UnmuteAll() => EnableAll(true);

    void EnableAll(bool on)
    {
        EnableSounds(on);
        EnableMusic(on);
    }

    bool MayPlay(string name) => !forceDisable && name.Length > 0 && IsSoundEnabled();

    void ReadConfiguration()
    {
        forceDisable = ConfigurationManager.Handler<GenericsReader>().GetBool("disableSounds");
        OnActivationRequested?.Invoke(!forceDisable);
    }
}
