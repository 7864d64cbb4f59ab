/*
 * Looks up a localization id in a dictionary shared by all instances, applies the stored
 * replacements in turn and writes the result to the node's Text component. This runs again
 * whenever the component is enabled. Adding or clearing replacements doesn't redraw by itself;
 * call Localize afterwards.
 */
using System.Text.Json;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Shows the text of an id, or a plain text.</summary>
public sealed class LocalizedRichText : Component
{
    static Dictionary<string, string>? texts;

    readonly List<(string Old, string New, bool IsId)> replacements = [];

    public string? localizationId;
    public string genericReplacementValue = "";

    public string Text
    {
        get => GetTMP()?.Content ?? "";
        set
        {
            // With no id, Localize returns early, so enabling the component later doesn't
            // overwrite the plain text.
            localizationId = null;
            GetTMP()?.Content = value;
            OnTextChanged?.Invoke();
        }
    }

    public Action? OnTextChanged { get; set; }

    public Text? GetTMP() => Get<Text>();

    public void SetLocalizationId(string id, bool clearReplaceConfs = true, bool forceLocalizeNow = false)
    {
        if (id == localizationId && !forceLocalizeNow)
            return;
        // A forced refresh of the same id keeps the replacements; a new id drops them by default,
        // so add them after this call.
        if (id != localizationId && clearReplaceConfs)
            replacements.Clear();
        localizationId = id;
        Localize();
    }

    public void AddReplacementConfiguration(string oldValue, string newValue, bool isLocaleId = false) =>
        replacements.Add((oldValue, newValue, isLocaleId));

    public void ClearReplacementConfigurations() => replacements.Clear();

    public void GenericTextReplacement(string newValue, bool isLocalID = false, bool clearReplacements = true)
    {
        if (clearReplacements)
            replacements.Clear();
        AddReplacementConfiguration(genericReplacementValue, newValue, isLocalID);
        Localize();
    }

    public void Localize()
    {
        if (string.IsNullOrEmpty(localizationId))
            return;
        var text = TextOf(localizationId);
        // A later replacement also acts on text inserted by an earlier one. Empty placeholders are
        // skipped because string.Replace throws on them.
        foreach (var (old, value, isId) in replacements)
            if (old != "")
                text = text.Replace(old, isId ? TextOf(value) : value);
        GetTMP()?.Content = text;
    }

    protected override void OnEnabled() => Localize();

    static string TextOf(string id)
    {
        // Loaded once, on first use; an id that occurs twice makes ToDictionary throw.
        texts ??= Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "texts", "en"), "*.json")
            .SelectMany(file => JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file))!)
            .ToDictionary();
        // An unknown id is returned unchanged and so shows up as the text.
        return texts.GetValueOrDefault(id, id);
    }
}
