using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Builders for the basic elements of a layout: pictures, plates and texts.</summary>
public static class Pieces
{
    /// <summary>Adds an image that ignores the pointer.</summary>
    public static Image Picture(this Node parent, Picture? picture, float x, float y, float width, float height, string name = "Picture") =>
        parent.At(x, y, width, height, name).Show(picture);

    public static Image Picture(this Node parent, Picture? picture, float x, float y, float size, string name = "Picture") =>
        parent.Picture(picture, x, y, size, size, name);

    /// <summary>Fills a node's rectangle with a picture.</summary>
    public static Image Show(this Node node, Picture? picture) => node.Add<Image>(image =>
    {
        if (picture is not null)
            image.Sprite = picture;
        image.TakesHits = false;
    });

    /// <summary>Adds a background, such as a card or row. Its children are positioned from its top left corner.</summary>
    public static Node Plate(this Node parent, Picture plate, float x, float y, float width, float height, string name = "Plate") =>
        parent.Picture(plate, x, y, width, height, name).Node;

    /// <summary>Adds an icon from the icon sheet. The colour is the image's tint, so it can be changed later.</summary>
    public static Image Icon(this Node parent, string icon, SKColor colour, float x, float y, float size)
    {
        var image = parent.Picture(new Icon(icon, SKColors.White), x, y, size, "Icon");
        image.Color = colour;
        return image;
    }

    /// <summary>
    /// Adds a text by its localization id; pass an empty id to set the text from code. The height defaults to the font size. Text
    /// that is too long shrinks to 80% and is then truncated.
    /// </summary>
    public static LocalizedRichText Label(
        this Node parent, [Names(NamesAttribute.Text)] string textId, TextStyle style, float x, float y, float width, float height = 0, SKColor colour = default,
        string name = "Text")
    {
        if (height <= 0)
            height = style.Size;
        // At least one line high, or the text would shrink to fit.
        var room = Math.Max(height, MathF.Ceiling(style.Size * style.LineHeight) + 1);
        var top = style.Place == TextPlace.Top ? y : y - (room - height) / 2;
        return parent.At(x, top, width, room, name).Write(textId, style, colour);
    }

    /// <summary>Fills a node's rectangle with a text.</summary>
    public static LocalizedRichText Write(this Node node, [Names(NamesAttribute.Text)] string textId, TextStyle style, SKColor colour = default)
    {
        node.Add<Text>(text =>
        {
            text.Style = style.Fitted();
            text.Color = colour == default ? Palette.Chalk : colour;
            text.TakesHits = false;
        });
        return node.Add<LocalizedRichText>(text => text.localizationId = textId);
    }

    /// <summary>Adds a hard shadow, for text on coloured plates. Pass the plate's darker colour.</summary>
    public static LocalizedRichText Shadow(this LocalizedRichText label, SKColor colour, float drop = 3)
    {
        var text = label.GetTMP()!;
        text.ShadowColor = colour;
        text.ShadowDrop = drop;
        return label;
    }

    /// <summary>Lets a text that is too long shrink further than to the default 80%, before it is truncated.</summary>
    public static LocalizedRichText ShrinkingTo(this LocalizedRichText label, float size)
    {
        var text = label.GetTMP();
        text.Style = text.Style with { MinSize = size };
        return label;
    }

    /// <summary>
    /// Lets a name or a translated caption shrink to 65%, because the longest ones are half as wide again as most places for them.
    /// </summary>
    public static LocalizedRichText ShrinkingFurther(this LocalizedRichText label) => label.ShrinkingTo(label.GetTMP().Style.Size * 0.65f);

    /// <summary>Sets the placeholder in the text that code replaces with a value.</summary>
    public static LocalizedRichText Taking(this LocalizedRichText label, string placeholder)
    {
        label.genericReplacementValue = placeholder;
        return label;
    }
}
