using System.Collections.Concurrent;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Sounds by name, case-insensitive. Recipes are synthesized in the background; a sound that is requested earlier is synthesized on
/// the calling thread.
/// </summary>
public sealed class AudioDatabase : IDatabase
{
    /// <summary>Synthesizing takes a fifth of the CPU time of a start, which the first page needs more.</summary>
    static readonly TimeSpan delay = TimeSpan.FromSeconds(2);

    // Kept for the whole process, so that tests do not synthesize every sound again for each game they start.
    static readonly ConcurrentDictionary<SoundRecipe, Lazy<SoundClip>> synthesized = new(ReferenceEqualityComparer.Instance);

    readonly Dictionary<string, Lazy<SoundClip>> clips = new(StringComparer.OrdinalIgnoreCase);

    public void AddRecipes(IReadOnlyDictionary<string, SoundRecipe> recipes)
    {
        foreach (var (name, recipe) in recipes)
            clips[name] = synthesized.GetOrAdd(recipe, _ => new Lazy<SoundClip>(() => recipe.Make(name)));
        if (clips.Values.Where(clip => !clip.IsValueCreated).ToList() is { Count: > 0 } pending)
            Task.Run(() => SynthesizeLater(pending));
    }

    static async Task SynthesizeLater(List<Lazy<SoundClip>> pending)
    {
        await Task.Delay(delay);
        foreach (var clip in pending)
            _ = clip.Value;
    }

    /// <summary>Adds a sound, or replaces the one of the same name.</summary>
    public void Add(SoundClip clip) => clips[clip.Name] = new(clip);

    public SoundClip? Get(string? name) => name is null ? null : clips.GetValueOrDefault(name)?.Value;
}
