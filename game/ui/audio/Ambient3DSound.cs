/*
 * Looks up the sound source and the camera once at the start, then sets the mute every frame but
 * compares their distance only about every tenth of a second.
 */
using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Plays its node's looping sound only while the camera is in range.</summary>
public sealed class Ambient3DSound : Component
{
    SoundSource? myAudioSource;
    Node? myListener;
    float maxDistance;
    float nextUpdateTime = -1;

    /// <summary>
    /// Lasts until OnUpdate next derives the mute from the sound setting and the time scale.
    /// </summary>
    internal void Unmute()
    {
        if (myAudioSource is not null)
            myAudioSource.Mute = false;
    }

    protected override void OnStarted()
    {
        myAudioSource = Get<SoundSource>();
        myListener = World.ByTag("MainCamera");
        maxDistance = myAudioSource?.MaxDistance ?? 0;
        nextUpdateTime = Time.Now;
    }

    protected override void OnUpdate()
    {
        if (myAudioSource is not { } source || !myListener.Alive())
            return;
        source.Mute = !Audio.GetSoundEnabled() || Time.Scale <= 0;
        if (Time.Now <= nextUpdateTime)
            return;
        // Random jitter spreads the distance checks of many instances over several frames.
        nextUpdateTime = Time.Now + 0.1f + 0.016f * Chance.Int(0, 4);
        // Comparing squares saves a root: with a range of 10, the limit is 100. Play and Stop are
        // called only when the state has to change, so a playing loop is not restarted.
        var near = Vector3.DistanceSquared(myListener.Rect.World, Rect.World) <= maxDistance * maxDistance;
        if (near && !source.IsPlaying)
            source.Play();
        else if (!near && source.IsPlaying)
            source.Stop();
    }
}
