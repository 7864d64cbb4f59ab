/*
 * Plays music through one shared source. Begin loads and starts a track, while the fade and delay
 * methods only note a start time and a duration. UpdateMusic turns those into volumes, a stop or a
 * late start. The static methods do nothing, or return a default, while there is no live instance.
 */
using Gridora.Engine;

namespace Gridora.Ui;

// Music: one track at a time, looped until stopped. Fades and delays are not updated while music is disabled.
public sealed partial class Audio
{
    SoundSource? musicSource;
    /// <summary>
    /// The name last given to Begin, or empty once the music was stopped or faded out.
    /// IsPlayingMusic compares against it, so it tells what was requested even while music is
    /// disabled.
    /// </summary>
    string lastMusicString = "";
    float lastMusicOffset;

    bool fadeMusic;
    bool fadeInMusic;
    float fadeStartTime;
    float fadeInStartTime;

    /// <summary>Fade duration, shared by fade-in and fade-out: the one started last sets it.</summary>
    float fadeEndTime;
    float fadeStartVolume;
    float fadeEndVolume;

    bool musicDelayed;
    SoundClip? nextMusicClip;
    float nextMusicStartTime;
    float nextMusicDelay;
    float delayedMusicVol = 1;

    public static void PlayMusic(string name, float volume) => PlayMusic(name, volume, 0);

    public static void PlayMusic(string name, float volume, float startOffset) => LiveInstance?.Begin(name, volume, startOffset, 0);

    /// <summary>
    /// Only stores the request; UpdateMusic starts the clip when the delay is over, and the current
    /// track plays on until then. A second call replaces a waiting one.
    /// </summary>
    public static void PlayMusicDelayed(string name, float delay, float volume)
    {
        if (LiveInstance is not { } audio)
            return;
        (audio.nextMusicClip, audio.delayedMusicVol) = (audio.audioDatabase.Get(name), volume);
        (audio.nextMusicStartTime, audio.nextMusicDelay, audio.musicDelayed) = (Time.Now, delay, true);
    }

    public static bool IsPlayingMusic(string name) => LiveInstance?.lastMusicString == name;

    public static void SetMusicVolume(float volume)
    {
        if (LiveInstance?.musicSource is { } source)
            source.Volume = volume;
    }

    public static float GetMusicVolume() => LiveInstance?.musicSource?.Volume ?? 0;

    /// <summary>The playback position in seconds.</summary>
    public static float CurrentMusicOffset() => LiveInstance?.musicSource?.Position ?? 0;

    public static void StopMusic()
    {
        if (LiveInstance is not { musicSource: { } source } audio)
            return;
        // Fades and a waiting track are cancelled too, or UpdateMusic would change the volume or
        // start the clip after the stop.
        audio.fadeMusic = audio.fadeInMusic = audio.musicDelayed = false;
        source.Stop();
        audio.lastMusicString = "";
    }

    public static void FadeOutMusic(float duration)
    {
        if (LiveInstance is not { musicSource: { } source } audio)
            return;
        (audio.fadeMusic, audio.fadeStartTime, audio.fadeEndTime, audio.fadeStartVolume) = (true, Time.Now, duration, source.Volume);
        // With music disabled the fade does not advance, so its final volume is set at once.
        if (!audio.MusicsEnabled)
            source.Volume = 0;
    }

    /// <summary>The volume ramps towards 1 over the duration, but stops at the end volume.</summary>
    public static void FadeInMusic(string name, float duration, float endVolume, float offset, float delay)
    {
        if (LiveInstance is not { musicSource: { } source } audio)
            return;
        audio.Begin(name, 0, offset, delay);
        (audio.fadeInMusic, audio.fadeInStartTime, audio.fadeEndTime, audio.fadeEndVolume) = (true, Time.Now, duration, endVolume);
        // The ramp starts from silence. With music disabled it would not advance, so the end
        // volume is set directly.
        source.Volume = audio.MusicsEnabled ? 0 : endVolume;
    }

    public static bool IsFadingOutMusic() => LiveInstance?.fadeMusic ?? false;

    public static bool IsFadingInMusic() => LiveInstance?.fadeInMusic ?? false;

    void Begin(string name, float volume, float startOffset, float delay)
    {
        if (musicSource is not { } source)
            return;
        lastMusicString = name;
        // A source that is still playing gets no new Play call below, so it has to be stopped
        // first for the delay to take effect.
        if (MusicsEnabled && delay > 0)
            source.Stop();
        (source.Clip, source.Position, source.Volume) = (audioDatabase.Get(name), startOffset, volume);
        if (MusicsEnabled && !source.IsPlaying)
            source.Play(delay);
    }

    void UpdateMusic(SoundSource source)
    {
        if (fadeMusic)
        {
            // Scales the volume at which the fade began: from 0.8 over 2 seconds, it is 0.4 after
            // 1 second.
            source.Volume = (1 - FadeProgress(fadeStartTime)) * fadeStartVolume;
            if (source.Volume <= 0)
            {
                source.Stop();
                fadeMusic = false;
                lastMusicString = "";
            }
        }

        if (fadeInMusic)
        {
            source.Volume = FadeProgress(fadeInStartTime);
            // With a duration of 2 seconds and an end volume of 0.5, the fade ends after about 1
            // second, not 2.
            fadeInMusic = source.Volume < fadeEndVolume;
        }

        if (musicDelayed && Time.Now - nextMusicStartTime >= nextMusicDelay)
        {
            musicDelayed = false;
            (source.Clip, source.Volume) = (nextMusicClip, delayedMusicVol);
            source.Play();
        }
    }

    /// <summary>
    /// Returns the elapsed share of the duration, from 0 to 1. A duration of zero or less counts as
    /// finished, which avoids a division by zero and lets a fade-out end at the next update.
    /// </summary>
    float FadeProgress(float start) => fadeEndTime > 0 ? Math.Clamp((Time.Now - start) / fadeEndTime, 0, 1) : 1;
}
