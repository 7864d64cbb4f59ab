using Gridora.Core;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>A palette colour selected by name, with the resolved value cached.</summary>
[Data]
public sealed class UIColorData
{
    public PaletteEnum palette;
    public ColorVariantEnum variant;

    SKColor chosenColor;

    public bool HasColorBeingSet { get; private set; }

    /// <summary>Resolves the colour if the selection has changed or <paramref name="force"/> is set.</summary>
    public void SetColorEnums(PaletteEnum palette, ColorVariantEnum variant, bool force = false)
    {
        if (!force && palette == this.palette && variant == this.variant)
            return;
        (this.palette, this.variant) = (palette, variant);
        HasColorBeingSet = TrySetChosenColor();
    }

    public SKColor GetChosenColor()
    {
        if (!HasColorBeingSet)
            TrySetChosenColor();
        return chosenColor;
    }

    public bool TrySetChosenColor() => Managers.Get<ColorPaletteManager>()?.TryGetColor(palette, variant, out chosenColor) ?? false;
}
