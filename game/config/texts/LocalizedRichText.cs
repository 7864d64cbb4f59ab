using System.Globalization;
using Gridora.Core;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Config;

/// <summary>A prefix or suffix: either a literal string or a text id.</summary>
[Data]
public sealed record LocalizationText(string Value, bool IsLocaleId = false);

/// <summary>
/// Shows a localized text, with its placeholders replaced, in the text component of the same node, and updates it when the
/// language changes.
/// </summary>
public sealed class LocalizedRichText : Component
{
    [Data]
    sealed record ReplacementConfiguration(string OldValue, string NewValue, bool IsLocaleId);

    readonly List<ReplacementConfiguration> replacementConfs = [];

    /// <summary>Null while a literal text is shown.</summary>
    [Names(NamesAttribute.Text)]
    public string? localizationId;

    public LocalizationText? prefix;
    public LocalizationText? suffix;

    /// <summary>The placeholder that <see cref="GenericTextReplacement"/> fills.</summary>
    public string genericReplacementValue = "";

    /// <summary>Shows nothing instead of the id when the id has no text.</summary>
    public bool emptyIfMissingLocalization;

    /// <summary>Raised when a literal text is set.</summary>
    public event Action? OnTextChanged;

    /// <summary>The displayed text. Setting it shows a literal text until an id is set.</summary>
    public string Text
    {
        get => GetTMP().Content;
        set
        {
            localizationId = null;
            GetTMP().Content = value;
            OnTextChanged?.Invoke();
        }
    }

    static LocalizationManager? Manager => Managers.Get<LocalizationManager>();

    /// <summary>Returns the underlying text component, for setting colour and style.</summary>
    public Text GetTMP() => Get<Text>() ?? throw new InvalidOperationException($"{Node.Path} has no Text component");

    public void SetLocalizationId([Names(NamesAttribute.Text)] string? id, bool clearReplaceConfs = true, bool forceLocalizeNow = false)
    {
        var isNew = id != localizationId;
        if (isNew && clearReplaceConfs)
            ClearReplacementConfigurations();
        localizationId = id;
        if (isNew || forceLocalizeNow)
            Localize();
    }

    /// <summary>
    /// Adds a placeholder replacement, effective from the next <see cref="Localize"/>. Replacements are applied in the order
    /// added.
    /// </summary>
    public void AddReplacementConfiguration(string oldValue, string newValue, bool isLocaleId = false) =>
        replacementConfs.Add(new ReplacementConfiguration(oldValue, newValue, isLocaleId));

    public void ClearReplacementConfigurations() => replacementConfs.Clear();

    public void GenericTextReplacement(string newValue, bool isLocalID = false, bool clearReplacements = true)
    {
        if (clearReplacements)
            ClearReplacementConfigurations();
        AddReplacementConfiguration(genericReplacementValue, newValue, isLocalID);
        Localize();
    }

    /// <summary>Shows a text whose placeholder "$" stands for a number.</summary>
    public void ShowNumber([Names(NamesAttribute.Text)] string id, long number)
    {
        SetLocalizationId(id);
        ClearReplacementConfigurations();
        AddReplacementConfiguration("$", number.ToString(CultureInfo.CurrentCulture));
        Localize();
    }

    /// <summary>
    /// Colours the word in brackets and optionally puts a sprite before it, effective from the next <see cref="Localize"/>.
    /// </summary>
    public void KeywordHighlight(SKColor color, bool toUpper = true, string? sprite = null)
    {
        var text = Text;
        var (from, to) = (text.IndexOf('['), text.IndexOf(']'));
        if (from < 0 || to < from)
            return;
        var bracketed = text[from..(to + 1)];
        var word = bracketed.Replace("[", "").Replace("]", "");
        var picture = string.IsNullOrEmpty(sprite) ? "" : $"<sprite name={sprite}>";
        AddReplacementConfiguration(
            bracketed, $"{picture}<color=#{color.Red:X2}{color.Green:X2}{color.Blue:X2}>{(toUpper ? word.ToUpper() : word)}</color>");
    }

    public void Localize()
    {
        if (string.IsNullOrEmpty(localizationId) || Manager is not { } manager)
            return;
        if (!manager.TryGetLocalizedText(localizationId, out var text))
        {
            if (emptyIfMissingLocalization)
            {
                GetTMP().Content = "";
                return;
            }

            text = localizationId;
        }

        foreach (var (oldValue, newValue, isLocaleId) in replacementConfs)
            if (oldValue.Length > 0)
                text = text.Replace(oldValue, isLocaleId ? manager.GetLocalizedText(newValue) : newValue);
        GetTMP().Content = KeepDotless(manager.ChooseForms(text), manager);
        ApplyPrefix();
        ApplySuffix();
    }

    public void ApplyPrefix() => GetTMP().Content = Resolve(prefix) + GetTMP().Content;

    public void ApplySuffix() => GetTMP().Content += Resolve(suffix);

    protected override void OnEnabled()
    {
        if (Manager is { } manager)
            manager.OnLanguageDataLoaded += OnLanguageDataLoaded;
        Localize();
    }

    protected override void OnDisabled()
    {
        if (Manager is { } manager)
            manager.OnLanguageDataLoaded -= OnLanguageDataLoaded;
    }

    static string Resolve(LocalizationText? text) =>
        text is { IsLocaleId: true } ? Manager?.GetLocalizedText(text.Value) ?? "" : text?.Value ?? "";

    /// <summary>On a Turkish system, upper-casing produces a dotted capital I, which is wrong in other languages.</summary>
    static string KeepDotless(string text, LocalizationManager manager) =>
        Utils.General.LocaleLanguage == "tr" && manager.GetCurrentLanguageId() != "tr" ? text.Replace('İ', 'I') : text;

    void OnLanguageDataLoaded(string id) => Localize();
}
