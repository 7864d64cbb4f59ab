using System.Globalization;
using Gridora.Engine;

namespace Gridora.Ui;

// Sound effects: each uses a free source from the pool. If none is free, the sound is dropped.
public sealed partial class Audio
{
    /// <summary>The volume subtracted from a fading sound per frame.</summary>
    const float FadeStep = 0.005f;

    SoundSource[] sourcesArray = [];

    /// <summary>Newest last. A dropped sound leaves a null entry.</summary>
    readonly List<SoundSource?> ambientSources = [];

    /// <summary>Sounds that are fading out.</summary>
    readonly List<SoundSource> delayedSoundsList = [];

    /// <summary>With <paramref name="playInPause"/> the sound is audible even while audio is paused.</summary>
    public static void PlaySound(string name, bool playInPause) => LiveInstance?.Play(name, playInPause: playInPause);

    public static void PlaySound(string name, float volume) => LiveInstance?.Play(name, volume);

    public static void PlaySound(string name, float volume, bool loop) => LiveInstance?.Play(name, volume, loop);

    public static void PlaySound(string name, float volume, float pan) => LiveInstance?.Play(name, volume, pan: pan);

    /// <summary><paramref name="playOnAwake"/> is ignored: pooled sources never start on their own.</summary>
    public static void PlaySound(string name, float volume, bool loop, bool playOnAwake) => LiveInstance?.Play(name, volume, loop);

    public static void PlaySoundWithPitch(string name, float volume, float pitch) => LiveInstance?.Play(name, volume, pitch: pitch);

    public static void PlaySoundDelayed(string name, float delay) => LiveInstance?.Play(name, delay: delay);

    public static void PlaySoundDelayed(string name, float volume, float delay) => LiveInstance?.Play(name, volume, delay: delay);

    public static void PlaySoundDelayed(string name, float volume, bool loop, float delay) => LiveInstance?.Play(name, volume, loop, delay);

    public static void PlaySoundDelayed(string name, float volume, bool loop, float delay, float pan) =>
        LiveInstance?.Play(name, volume, loop, delay, pan);

    /// <summary>Starts fading out immediately, at a fixed rate: <paramref name="fadeTime"/> is ignored.</summary>
    public static void PlaySoundWithFade(string name, float fadeTime)
    {
        if (LiveInstance is { } audio && audio.Play(name) is { } source)
            audio.delayedSoundsList.Add(source);
    }

    // These methods pick a random variant of a sound. Variants differ only by a numeric suffix.

    /// <summary>The suffix is in [min, max], formatted with two digits.</summary>
    public static void PlaySoundRangeMinMax(string name, int min, int max, float volume) =>
        PlaySound(name + Chance.Int(min, max + 1).ToString("00", CultureInfo.InvariantCulture), volume);

    public static void PlaySoundRangeMinMax(string name, int min, int max) => PlaySoundRangeMinMax(name, min, max, 1);

    /// <summary>The suffix is in [0, range).</summary>
    public static void PlaySoundRangeMinMax(string name, int range) => PlaySoundRangeMinMax(name, range, 1f);

    public static void PlaySoundRangeMinMax(string name, int range, float volume) => PlaySound(RandomVariant(name, 0, range), volume);

    public static void PlaySoundRangeMinMax(string name, int range, float volume, bool loop) =>
        PlaySound(RandomVariant(name, 0, range), volume, loop);

    public static void PlaySoundRangeMinMax(string name, int range, float volume, bool loop, bool playOnAwake) =>
        PlaySoundRangeMinMax(name, range, volume, loop);

    public static void PlaySoundRangeMinMax(string name, int range, float volume, bool loop, bool playOnAwake, float pan) =>
        LiveInstance?.Play(RandomVariant(name, 0, range), volume, loop, pan: pan);

    /// <summary>The suffix is in [min, max).</summary>
    public static void PlaySoundRangeMinMaxWithPitch(string name, int min, int max, float volume, float pitch) =>
        PlaySoundWithPitch(RandomVariant(name, min, max), volume, pitch);

    /// <summary>The name is case-sensitive, as in all query and stop methods.</summary>
    public static bool IsPlayingSound(string name) => LiveInstance?.sourcesArray.Any(s => s.IsPlaying && s.Clip?.Name == name) ?? false;

    public static void StopSound(string name)
    {
        foreach (var source in LiveInstance?.sourcesArray ?? [])
            if (source.Clip?.Name == name)
                source.Stop();
    }

    public static void StopAllSources()
    {
        foreach (var source in LiveInstance?.sourcesArray ?? [])
            source.Stop();
        StopAmbientSounds();
        StopMusic();
    }

    /// <summary>Loops a sound until <see cref="StopAmbientSounds"/> is called. Does nothing if it is already playing.</summary>
    public static void PlayAmbientSound(string name, float volume)
    {
        if (LiveInstance is { } audio && !IsPlayingAmbient(name))
            audio.ambientSources.Add(audio.Play(name, volume, loop: true));
    }

    public static bool IsPlayingAmbient(string name) => LiveInstance?.ambientSources.Any(s => s?.Clip?.Name == name) ?? false;

    public static void StopAmbientSounds()
    {
        if (LiveInstance is not { } audio)
            return;
        foreach (var source in audio.ambientSources)
            source?.Stop();
        audio.ambientSources.Clear();
    }

    static string RandomVariant(string name, int from, int to) => name + Chance.Int(from, to).ToString(CultureInfo.InvariantCulture);

    SoundSource? Play(
        string name, float volume = 1, bool loop = false, float delay = 0, float pan = 0, bool playInPause = false, float pitch = 1)
    {
        if (!SoundsEnabled)
            return null;
        if (Array.Find(sourcesArray, s => !s.IsPlaying) is not { } source)
        {
            Log.Warning("[ WARNING ] : AudioManager::GetValidSource() -> pool size is too small!");
            return null;
        }

        (source.Volume, source.Loop, source.Clip) = (volume, loop, audioDatabase.Get(name));
        (source.Pitch, source.Mute, source.Pan) = (pitch, false, pan);
        if (playInPause)
            Speakers.Volume = 1;
        else if (sourcesPaused)
            Speakers.Volume = 0;
        if (delay > 0)
            StartRoutine(PlayLater(name, volume, loop, delay));
        else
            source.Play();
        return source;
    }

    System.Collections.IEnumerator PlayLater(string name, float volume, bool loop, float delay)
    {
        yield return Wait.Seconds(delay);
        PlaySound(name, volume, loop);
    }

    void FadeSounds()
    {
        foreach (var source in delayedSoundsList)
            source.Volume -= FadeStep;
        delayedSoundsList.RemoveAll(s =>
        {
            if (s.Volume > 0)
                return false;
            s.Stop();
            return true;
        });
    }
}
