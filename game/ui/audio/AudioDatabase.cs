using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Sound clips by case-insensitive name. The first instance starts synthesizing all clips in the background; a clip requested before
/// it is ready is synthesized on the calling thread.
/// </summary>
public sealed class AudioDatabase : IDatabase
{
    static readonly Dictionary<string, Lazy<SoundClip>> builtIn =
        Sounds.Names.ToDictionary(n => n, n => new Lazy<SoundClip>(() => Sounds.Make(n)), StringComparer.OrdinalIgnoreCase);

    static readonly Lazy<Task> synthesis = new(() => Task.Run(() => Parallel.ForEach(builtIn.Values, clip => _ = clip.Value)));

    readonly Dictionary<string, SoundClip> overrides = new(StringComparer.OrdinalIgnoreCase);

    public AudioDatabase() => _ = synthesis.Value;

    /// <summary>Adds a clip, overriding any built-in clip of the same name.</summary>
    public void Add(SoundClip clip) => overrides[clip.Name] = clip;

    public SoundClip? Get(string? name) =>
        name is null ? null : overrides.GetValueOrDefault(name) ?? builtIn.GetValueOrDefault(name)?.Value;
}
