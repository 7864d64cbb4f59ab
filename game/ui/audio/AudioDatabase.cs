using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// The sounds by their names, in any letter case. All are made beside the game as soon as there is a table; who asks for one
/// before that makes it himself.
/// </summary>
public sealed class AudioDatabase : IDatabase
{
    static readonly Dictionary<string, Lazy<SoundClip>> made =
        Sounds.Names.ToDictionary(n => n, n => new Lazy<SoundClip>(() => Sounds.Make(n)), StringComparer.OrdinalIgnoreCase);

    static readonly Lazy<Task> making = new(() => Task.Run(() => Parallel.ForEach(made.Values, clip => _ = clip.Value)));

    readonly Dictionary<string, SoundClip> others = new(StringComparer.OrdinalIgnoreCase);

    public AudioDatabase() => _ = making.Value;

    /// <summary>Adds a sound, also in the place of one of the game's own.</summary>
    public void Add(SoundClip clip) => others[clip.Name] = clip;

    public SoundClip? Get(string? name) =>
        name is null ? null : others.GetValueOrDefault(name) ?? made.GetValueOrDefault(name)?.Value;
}
