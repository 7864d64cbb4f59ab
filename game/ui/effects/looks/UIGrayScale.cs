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
        CacheOriginals();
        var settings = Databases.GetSetting<UISettings>();
        for (var i = 0; i < objects.Count; i++)
            objects[i].Material = enable ? material ?? settings.GrayScaleMaterial : objectsMats![i];
        for (var i = 0; i < texts.Count; i++)
            texts[i].Color = enable ? material is null ? settings.GrayScaleTextColor : Palette.Mix(textsColors[i], SKColors.Black, 0.38f) : textsColors[i];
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
