using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Gives the picture of its node a colour of a palette when it starts.</summary>
public sealed class ColorPaletteImage : ColorPaletteGraphic<Image>;

/// <summary>The same for a text.</summary>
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
