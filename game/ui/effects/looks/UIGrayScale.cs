using Gridora.Core;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Switches images and texts between greyscale and the look they had when this component was created.</summary>
public sealed class UIGrayScale : Component
{
    public List<Image> objects = [];
    public List<Text> texts = [];

    Material?[]? objectsMats;
    SKColor[] textsColors = [];

    public void SetGrayScale(bool enable)
    {
        CacheOriginals();
        var settings = Databases.GetSetting<UISettings>();
        for (var i = 0; i < objects.Count; i++)
            objects[i].Material = enable ? settings.GrayScaleMaterial : objectsMats![i];
        for (var i = 0; i < texts.Count; i++)
            texts[i].Color = enable ? settings.GrayScaleTextColor : textsColors[i];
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
