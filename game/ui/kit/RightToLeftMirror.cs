using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>
/// Mirrors the layout of its node's descendants for right-to-left languages. Pictures are repositioned, and flipped only after
/// <see cref="Flip"/>.
/// </summary>
public sealed class RightToLeftMirror : Component
{
    const string NoMirrorTag = "not mirrored";
    const string FlipTag = "flipped";

    static readonly string[] rightToLeftLanguages = ["ar", "fa", "he", "ur"];

    bool isSwapped;

    public static bool IsRightToLeft => rightToLeftLanguages.Any(Fonts.Language.StartsWith);

    /// <summary>Excludes a node's picture and contents from mirroring. Used for anything that shows two teams or a field.</summary>
    public static void Exclude(Node node) => node.Tag = NoMirrorTag;

    /// <summary>Lets a node be drawn as its mirror image. Used for a background that is darker behind the text.</summary>
    public static void Flip(Node node) => node.Tag = FlipTag;

    /// <summary>Makes a sentence run in the direction of the current language, also when it starts with a name in another script.</summary>
    public static string Directed(string sentence) =>
        sentence.Length > 0 && IsRightToLeft ? "\u200F" + sentence : sentence;

    protected override void OnCreated()
    {
        Managers.Get<LocalizationManager>()?.OnLanguageDataLoaded += ApplyLanguage;
        ApplyLanguage(Fonts.Language);
    }

    protected override void OnDestroyed() => Managers.Get<LocalizationManager>()?.OnLanguageDataLoaded -= ApplyLanguage;

    void ApplyLanguage(string language)
    {
        if (isSwapped == rightToLeftLanguages.Any(language.StartsWith))
            return;
        isSwapped = !isSwapped;
        SwapBelow(Node);
    }

    static void SwapBelow(Node node)
    {
        if (node.Get<HorizontalGroup>() is { } line)
        {
            line.Alignment = new Vector2(1 - line.Alignment.X, line.Alignment.Y);
            line.Padding = new Margins(line.Padding.Right, line.Padding.Top, line.Padding.Left, line.Padding.Bottom);
            foreach (var child in node.Children.ToArray())
                child.SetIndex(0);
        }

        foreach (var child in node.Children)
        {
            Swap(child.Rect);
            if (child.Get<Text>() is { } text)
                text.Style = Swapped(text.Style);
            if (child.Get<InputField>() is { } field)
                field.Style = Swapped(field.Style);
            if (child.Tag != NoMirrorTag && child.Get<Image>() is { Sprite.Picture: Icon { Name: "back" or "arrow" or "send" } icon } image)
                image.Sprite = icon with { Turned = 180 - icon.Turned };
            if (child.Tag == FlipTag)
                child.Rect.Scale *= new Vector3(-1, 1, 1);
            // A child with its own instance of this component mirrors its descendants itself.
            else if (child.Tag != NoMirrorTag && child.Get<RightToLeftMirror>() is null)
                SwapBelow(child);
        }
    }

    static TextStyle Swapped(TextStyle style) =>
        style.Align == TextAlign.Center ? style : style with { Align = style.Align == TextAlign.Left ? TextAlign.Right : TextAlign.Left };

    static void Swap(NodeRect rect)
    {
        var (min, max) = (rect.AnchorMin, rect.AnchorMax);
        rect.AnchorMin = min with { X = 1 - max.X };
        rect.AnchorMax = max with { X = 1 - min.X };
        rect.Pivot = rect.Pivot with { X = 1 - rect.Pivot.X };
        rect.Position = rect.Position with { X = -rect.Position.X };
    }
}
