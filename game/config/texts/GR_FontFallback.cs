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

    public bool Accepts(string file) =>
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
    const int MaxFontsPerFrame = 10;

    public List<FontFallbackData> fallbacks = PredefinedRules;

    /// <summary>Seconds to wait first, so that loading fonts does not compete with the start-up.</summary>
    public float delay = 0.8f;

    Routine? applying;

    public Action<IMandatorySetup>? OnSetupCompleted { get; set; }

    static List<FontFallbackData> PredefinedRules => [new("NotoSans", "UI-", "Italic", "Medium", "Bold"), new("NotoNaskh", "UI-", "Bold")];

    /// <summary>Restores the default rules.</summary>
    public void GeneratePredefinedSettings() => fallbacks = PredefinedRules;

    /// <summary>Starts adding the fonts that match the rules. Returns null if that is already in progress.</summary>
    public Routine? ApplyFallbacks() => applying.IsRunning() ? null : applying = StartRoutine(AddFonts());

    protected override void OnStarted() => StartRoutine(SetUp());

    IEnumerator SetUp()
    {
        yield return Wait.Seconds(delay);
        yield return ApplyFallbacks();
        OnSetupCompleted?.Invoke(this);
    }

    IEnumerator AddFonts()
    {
        var accepted = Fonts.InstalledFontFiles()
            .Where(file => fallbacks.Exists(rule => rule.Accepts(file)) && !Fonts.Fallback.Any(font => font.File == file));
        var found = new List<FontFace>();
        foreach (var files in accepted.Chunk(MaxFontsPerFrame))
        {
            yield return Wait.EndOfFrame;
            found.AddRange(files.Select(FontFace.FromFile).OfType<FontFace>());
        }

        // Setting this lays out all texts again.
        if (found.Count > 0)
            Fonts.Fallback = [.. Fonts.Fallback, .. found];
    }
}
