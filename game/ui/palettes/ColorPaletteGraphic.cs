using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Applies a palette colour to its node's image on start.</summary>
public sealed class ColorPaletteImage : ColorPaletteGraphic<Image>;

/// <summary>Applies a palette colour to its node's text on start.</summary>
public sealed class ColorPaletteText : ColorPaletteGraphic<Text>;

public abstract class ColorPaletteGraphic<T> : Component where T : Graphic
{
    public PaletteEnum paletteId;
    public ColorVariantEnum colorId;

    protected override void OnStarted()
    {
        if (Get<T>() is { } graphic && Managers.Get<ColorPaletteManager>() is { } palettes
            && palettes.TryGetColor(paletteId, colorId, out var color))
            graphic.Color = color;
    }
}
