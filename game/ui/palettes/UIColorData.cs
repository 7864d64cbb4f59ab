using Gridora.Core;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>A colour that a screen has chosen by name and keeps.</summary>
[Data]
public sealed class UIColorData
{
    public PaletteEnum palette;
    public ColorVariantEnum variant;

    SKColor chosenColor;

    public bool HasColorBeingSet { get; private set; }

    /// <summary>Looks the colour up when it is another one, or always.</summary>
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
