using System.Runtime.CompilerServices;
using Gridora.Engine;

namespace Gridora.Ui;

// Positional sounds, played from a scene node.
public sealed partial class Audio
{
    /// <summary>The sources added to each node. An entry is collected with its node.</summary>
    readonly ConditionalWeakTable<Node, List<SoundSource>> sourcesByNode = [];

    public static void Play3DSound(SoundSource source)
    {
        if (GetSoundEnabled())
            source.Play();
    }

    /// <summary>Returns the playing source, or null while sounds are disabled. The pitch varies randomly within the range.</summary>
    public static SoundSource? Play3DSound(Node on, string name, float randomPitchRange, float spatialBlend, float volume)
    {
        if (LiveInstance is not { SoundsEnabled: true } audio)
            return null;
        var clip = audio.audioDatabase.Get(name);
        var sources = audio.sourcesByNode.GetOrCreateValue(on);
        var source = clip is null ? null : sources.Find(s => s.Alive() && s.Clip == clip);
        if (source is null)
            sources.Add(source = on.Add<SoundSource>());
        (source.Clip, source.SpatialBlend, source.Volume) = (clip, spatialBlend, volume);
        source.Pitch = 1 + Chance.Float(-randomPitchRange, randomPitchRange);
        source.Play();
        return source;
    }
}
