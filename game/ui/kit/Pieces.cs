using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>The simple parts of a layout: pictures, plates that other parts stand on, and texts.</summary>
public static class Pieces
{
    /// <summary>Something to see. The pointer passes through it.</summary>
    public static Image Picture(this Node parent, Picture? picture, float x, float y, float width, float height, string name = "Picture") =>
        parent.At(x, y, width, height, name).Show(picture);

    public static Image Picture(this Node parent, Picture? picture, float x, float y, float size, string name = "Picture") =>
        parent.Picture(picture, x, y, size, size, name);

    /// <summary>Gives a node a picture over all of its rectangle.</summary>
    public static Image Show(this Node node, Picture? picture) => node.Add<Image>(image =>
    {
        if (picture is not null)
            image.Sprite = picture;
        image.TakesHits = false;
    });

    /// <summary>A card, a row or another ground: what stands on it is measured from its corner.</summary>
    public static Node Plate(this Node parent, Picture plate, float x, float y, float width, float height, string name = "Plate") =>
        parent.Picture(plate, x, y, width, height, name).Node;

    /// <summary>An icon of the sheet. Its colour is the image's, so it can be changed.</summary>
    public static Image Icon(this Node parent, string icon, SKColor colour, float x, float y, float size)
    {
        var image = parent.Picture(new Icon(icon, SKColors.White), x, y, size, "Icon");
        image.Color = colour;
        return image;
    }

    /// <summary>
    /// A text by its id; an empty one is filled by code. The box is as high as the letters' size unless told otherwise. What is
    /// too long shrinks to 80 % and is then cut.
    /// </summary>
    public static LocalizedRichText Label(
        this Node parent, [Names(NamesAttribute.Text)] string textId, TextStyle style, float x, float y, float width, float height = 0, SKColor colour = default,
        string name = "Text")
    {
        if (height <= 0)
            height = style.Size;
        // Never lower than a line, or the text would shrink for want of height.
        var room = Math.Max(height, MathF.Ceiling(style.Size * style.LineHeight) + 1);
        var top = style.Place == TextPlace.Top ? y : y - (room - height) / 2;
        return parent.At(x, top, width, room, name).Write(textId, style, colour);
    }

    /// <summary>Lets a node show a text in all of its rectangle.</summary>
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

    /// <summary>A hard shadow, for texts on coloured plates: the plate's darker colour.</summary>
    public static LocalizedRichText Shadow(this LocalizedRichText label, SKColor colour, float drop = 3)
    {
        var text = label.GetTMP()!;
        text.ShadowColor = colour;
        text.ShadowDrop = drop;
        return label;
    }

    /// <summary>Says which letter of the text stands for a value that code puts there.</summary>
    public static LocalizedRichText Taking(this LocalizedRichText label, string placeholder)
    {
        label.genericReplacementValue = placeholder;
        return label;
    }
}
