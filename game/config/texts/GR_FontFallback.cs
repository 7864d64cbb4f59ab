using System.Collections;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Selects installed fonts by case-insensitive substrings of their file names.</summary>
public sealed record FontFallbackData(string FontFamily, params string[] BlackList)
{
    public enum DevicePlatform
    {
        All,
        Android,
        iOS,
    }

    /// <summary>The game counts as an Android device, so a rule for iOS never applies.</summary>
    public DevicePlatform Platform { get; init; }

    /// <summary>If it has entries, the file name must contain one of them. Blank entries of both lists are ignored.</summary>
    public string[] WhiteList { get; init; } = [];

    public bool Takes(string file) =>
        Platform != DevicePlatform.iOS && Contains(file, FontFamily.Trim()) && !ContainsAny(file, BlackList)
        && (WhiteList.All(string.IsNullOrWhiteSpace) || ContainsAny(file, WhiteList));

    static bool ContainsAny(string file, string[] parts) => parts.Any(part => !string.IsNullOrWhiteSpace(part) && Contains(file, part));

    static bool Contains(string file, string part) => Path.GetFileName(file).Contains(part, StringComparison.OrdinalIgnoreCase);
}

/// <summary>
/// Adds system fonts as fallbacks for characters that the game's fonts lack. The start-up waits for this, because visible texts
/// would otherwise change their appearance later.
/// </summary>
public sealed class GR_FontFallback : Component, IMandatorySetup
{
    /// <summary>The maximum number of fonts opened per frame.</summary>
    const int FontsAFrame = 10;

    public List<FontFallbackData> fallbacks =
    [
        new("NotoSans", "UI-", "Italic", "Medium", "Bold"),
        new("NotoNaskh", "UI-", "Bold"),
    ];

    /// <summary>Seconds to wait first, so that loading fonts does not compete with the start-up.</summary>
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

        // Setting this lays out all texts again.
        if (found.Count > 0)
            Fonts.Fallback = [.. Fonts.Fallback, .. found];
        OnSetupCompleted?.Invoke(this);
    }
}
