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
    static readonly string[] needlessFaces = ["UI-", "Italic", "Thin", "Light", "Medium", "Bold", "Black", "Condensed"];

    public List<FontFallbackData> fallbacks = PredefinedRules;

    /// <summary>Selects the colour emoji font. The distributions use two names for its file.</summary>
    public FontFallbackData emoji = new("") { WhiteList = ["NotoColorEmoji", "Noto-COLRv1"] };

    /// <summary>Seconds to wait first, so that loading fonts does not compete with the start-up.</summary>
    public float delay = 0.8f;

    Routine? applying;

    public Action<IMandatorySetup>? OnSetupCompleted { get; set; }

    static List<FontFallbackData> PredefinedRules => [new("NotoSans", needlessFaces), new("NotoNaskh", needlessFaces)];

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
        yield return Wait.EndOfFrame;
        var installed = Fonts.InstalledFontFiles();
        if (Fonts.Emoji is null && installed.FirstOrDefault(emoji.Accepts) is { } pictures)
            Fonts.Emoji = new FontFace(pictures);

        // Desktops have hundreds of fonts, so none is opened here.
        var accepted = installed.Where(file => fallbacks.Exists(rule => rule.Accepts(file)) && !Fonts.Fallback.Any(font => font.File == file))
            .Order(StringComparer.Ordinal).Select(file => new FontFace(file)).ToList();
        // Setting this lays out all texts again.
        if (accepted.Count > 0)
            Fonts.Fallback = [.. Fonts.Fallback, .. accepted];
    }
}
