using Gridora.Core;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Looks up colours by palette and shade name.</summary>
public sealed class ColorPaletteManager : BaseManager
{
    public ColorPaletteDataSO paletteData = ColorPaletteDataSO.Own;

    /// <summary>Returns false and a transparent colour if the shade does not exist.</summary>
    public bool TryGetColor(string? palette, string? variant, out SKColor color)
    {
        var found = paletteData.GetPalette(palette)?.GetColorPalette(variant);
        color = found?.color ?? default;
        return found is not null;
    }

    public bool TryGetColor(PaletteEnum palette, ColorVariantEnum variant, out SKColor color) =>
        TryGetColor(palette.ToString(), variant.ToString(), out color);

    public SKColor GetColor(string? palette, string? variant) => TryGetColor(palette, variant, out var color) ? color : default;

    public SKColor GetColor(PaletteEnum palette, ColorVariantEnum variant) => GetColor(palette.ToString(), variant.ToString());
}
