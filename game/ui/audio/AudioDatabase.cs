using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Sound clips by case-insensitive name. The first instance starts synthesizing all clips in the background; a clip requested before
/// it is ready is synthesized on the calling thread.
/// </summary>
public sealed class AudioDatabase : IDatabase
{
    static readonly Dictionary<string, Lazy<SoundClip>> made =
        Sounds.Names.ToDictionary(n => n, n => new Lazy<SoundClip>(() => Sounds.Make(n)), StringComparer.OrdinalIgnoreCase);

    static readonly Lazy<Task> making = new(() => Task.Run(() => Parallel.ForEach(made.Values, clip => _ = clip.Value)));

    readonly Dictionary<string, SoundClip> others = new(StringComparer.OrdinalIgnoreCase);

    public AudioDatabase() => _ = making.Value;

    /// <summary>Adds a clip, overriding any built-in clip of the same name.</summary>
    public void Add(SoundClip clip) => others[clip.Name] = clip;

    public SoundClip? Get(string? name) =>
        name is null ? null : others.GetValueOrDefault(name) ?? made.GetValueOrDefault(name)?.Value;
}
