/*
 * Swaps the materials of images and the colours of texts, and restores both from originals stored
 * by list index. CacheOriginals records these once, at creation or at the first SetGrayScale call,
 * whichever comes first. The lists must therefore be filled before that and keep their order.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Switches images and texts between greyscale and the look they had when this component was created.</summary>
public sealed class UIGrayScale : Component
{
    /// <summary>The look of a locked card: 75% saturation, 62% brightness.</summary>
    public static readonly Material Locked = new()
    {
        Name = "locked",
        Filter = SKColorFilter.CreateColorMatrix(
        [
            0.512f, 0.091f, 0.017f, 0, 0,
            0.047f, 0.556f, 0.017f, 0, 0,
            0.047f, 0.091f, 0.482f, 0, 0,
            0, 0, 0, 1, 0,
        ]),
    };

    /// <summary>Used instead of plain greyscale, if set.</summary>
    public Material? material;

    public List<Image> objects = [];
    public List<Text> texts = [];

    Material?[]? objectsMats;
    SKColor[] textsColors = [];

    public void SetGrayScale(bool enable)
    {
        // Must precede the changes below, or the greyscale look would be stored as the original.
        CacheOriginals();
        var settings = Databases.GetSetting<UISettings>();
        // Images added after caching have no stored original, so switching greyscale off leaves
        // them as they are.
        foreach (var (i, image) in objects.Index())
            if (enable)
                image.Material = material ?? settings.GrayScaleMaterial;
            else if (i < objectsMats!.Length)
                image.Material = objectsMats[i];
        // With a custom material, texts move 38% of the way from their original colour to black,
        // so a channel of 200 becomes 124.
        foreach (var (i, text) in texts.Index())
            if (enable && material is null)
                text.Color = settings.GrayScaleTextColor;
            else if (i < textsColors.Length)
                text.Color = enable ? Palette.Mix(textsColors[i], SKColors.Black, 0.38f) : textsColors[i];
    }

    protected override void OnCreated() => CacheOriginals();

    void CacheOriginals()
    {
        if (objectsMats is not null)
            return;
        objectsMats = [.. objects.Select(o => o.Material)];
        textsColors = [.. texts.Select(t => t.Color)];
    }
}
