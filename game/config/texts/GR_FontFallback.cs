using System.Collections;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Which installed fonts to use: by parts of their files' names, in any letter case.</summary>
public sealed record FontFallbackData(string FontFamily, params string[] BlackList)
{
    internal bool Takes(string file) => Contains(file, FontFamily) && !BlackList.Any(part => Contains(file, part));

    static bool Contains(string file, string part) => Path.GetFileName(file).Contains(part, StringComparison.OrdinalIgnoreCase);
}

/// <summary>
/// Adds fonts of the device for letters that the game's own fonts lack. The start waits for it, since texts would change
/// their look afterwards.
/// </summary>
public sealed class GR_FontFallback : Component, IMandatorySetup
{
    /// <summary>So many fonts are opened in a frame at most.</summary>
    const int FontsAFrame = 10;

    public List<FontFallbackData> fallbacks =
    [
        new("NotoSans", "UI-", "Italic", "Medium", "Bold"),
        new("NotoNaskh", "UI-", "Bold"),
    ];

    /// <summary>Seconds that the start has for itself before.</summary>
    public float delay = 0.8f;

    public Action<IMandatorySetup>? OnSetupCompleted { get; set; }

    protected override void OnStarted() => StartRoutine(ApplyFallbacks());

    IEnumerator ApplyFallbacks()
    {
        yield return Wait.Seconds(delay);
        var found = new List<FontFace>();
        foreach (var files in Fonts.InstalledFontFiles().Where(file => fallbacks.Exists(f => f.Takes(file))).Chunk(FontsAFrame))
        {
            yield return Wait.EndOfFrame;
            found.AddRange(files.Select(FontFace.FromFile).OfType<FontFace>());
        }

        // All texts are laid out anew by that.
        if (found.Count > 0)
            Fonts.Fallback = [.. Fonts.Fallback, .. found];
        OnSetupCompleted?.Invoke(this);
    }
}
