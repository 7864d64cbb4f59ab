/*
 * Holds optional references that a layout fills in and a caller sets through short methods.
 * Null-conditional assignments skip missing elements, and the extra texts, images and nodes are
 * addressed by their position in a list. A misspelt index or absent element therefore passes
 * silently.
 */
using Gridora.Config;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>
/// A general-purpose view with optional texts and images. Setters ignore missing elements, so the same code can fill different
/// layouts.
/// </summary>
public class UIGenericContainer : Component
{
    public Image? image;
    public Image? bg;
    public LocalizedRichText? name;
    public LocalizedRichText? description;
    public LocalizedRichText? additionalInfo;
    public Group? canvasGroup;
    /// <summary>
    /// The order in this list and the next two is the index that callers pass, so reordering a
    /// layout's entries changes which element they fill.
    /// </summary>
    public List<LocalizedRichText> extraTexts = [];
    public List<Image> extraImages = [];
    public List<Node> extraGameObjects = [];

    /// <summary>
    /// Sets the name from literal text or a localization id. With <paramref name="isReplacement"/>, the value fills the name's
    /// placeholder instead.
    /// </summary>
    public void SetName(string value, bool isReplacement = false, bool isLocalization = false)
    {
        // Replacement is checked first; isLocalization then describes the inserted value, not the
        // whole name.
        if (isReplacement)
            name?.GenericTextReplacement(value, isLocalization);
        else if (isLocalization)
            name?.SetLocalizationId(value);
        else
            name?.Text = value;
    }

    public void SetLocalId(string id) => name?.SetLocalizationId(id, forceLocalizeNow: true);

    public void SetDescription(string value) => description?.Text = value;

    public void SetInfo(string value) => additionalInfo?.Text = value;

    public void SetImage(Sprite? sprite) => image?.Sprite = sprite;

    /// <summary>
    /// Changes the tint and leaves the sprite in place, unlike the other overload.
    /// </summary>
    public void SetImage(SKColor color) => image?.Color = color;

    public Image? GetImage() => image;

    public void SetBG(Sprite? sprite) => bg?.Sprite = sprite;

    public void SetBG(SKColor color) => bg?.Color = color;

    /// <summary>
    /// ElementAtOrDefault gives null for a negative or too large index, so the call then does
    /// nothing.
    /// </summary>
    public void SetExtraText(int index, string value) => extraTexts.ElementAtOrDefault(index)?.Text = value;

    public void SetExtraTextColor(int index, SKColor color) => extraTexts.ElementAtOrDefault(index)?.GetTMP().Color = color;

    /// <summary>
    /// Three values for two texts drop the third; one value for two texts leaves the second as it
    /// was.
    /// </summary>
    public void ExtraTextsSetup(IReadOnlyList<string> values)
    {
        for (var i = 0; i < values.Count; i++)
            SetExtraText(i, values[i]);
    }

    public void SetExtraImage(int index, Sprite? sprite) => GetExtraImage(index)?.Sprite = sprite;

    public void SetExtraImageColor(int index, SKColor color) => GetExtraImage(index)?.Color = color;

    /// <summary>
    /// Surplus images keep their previous sprite, as with the texts.
    /// </summary>
    public void ExtraImagesSetup(IReadOnlyList<Sprite> sprites)
    {
        for (var i = 0; i < sprites.Count; i++)
            SetExtraImage(i, sprites[i]);
    }

    public Image? GetExtraImage(int index) => extraImages.ElementAtOrDefault(index);

    public void SetActiveExtraGameObject(int index, bool active) => extraGameObjects.ElementAtOrDefault(index)?.SetActive(active);

    /// <summary>
    /// Show and Hide change only the group's opacity; the node's active state is untouched.
    /// </summary>
    public void Show() => canvasGroup?.Alpha = 1;

    public void Hide() => canvasGroup?.Alpha = 0;
}
