using System.Runtime.CompilerServices;
using Gridora.Engine;

namespace Gridora.Ui;

// Sounds that come from a thing of the scene.
public sealed partial class Audio
{
    /// <summary>The sources that were added to things. They go with them.</summary>
    readonly ConditionalWeakTable<Node, List<SoundSource>> placed = [];

    public static void Play3DSound(SoundSource source)
    {
        if (GetSoundEnabled())
            source.Play();
    }

    /// <summary>Gives the source that plays it, or none while sounds are off. The pitch differs by chance, up to the range.</summary>
    public static SoundSource? Play3DSound(Node on, string name, float randomPitchRange, float spatialBlend, float volume)
    {
        if (Living is not { SoundsEnabled: true } audio)
            return null;
        var clip = audio.audioDatabase.Get(name);
        var sources = audio.placed.GetOrCreateValue(on);
        var source = clip is null ? null : sources.Find(s => s.Alive() && s.Clip == clip);
        if (source is null)
            sources.Add(source = on.Add<SoundSource>());
        (source.Clip, source.SpatialBlend, source.Volume) = (clip, spatialBlend, volume);
        source.Pitch = 1 + Chance.Float(-randomPitchRange, randomPitchRange);
        source.Play();
        return source;
    }
}
