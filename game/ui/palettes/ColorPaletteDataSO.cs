/*
 * Stores colours in two levels, a palette by name and within it a shade by name, and both levels
 * search through the same LastNamed extension. The built-in set turns each Hue into five shades
 * keyed by enum member names. ColorPaletteManager looks up with the same names through ToString,
 * so both sides stay in step when a member is renamed.
 */
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>A shade of a palette.</summary>
public sealed record ColorPaletteData(string id, SKColor color);

/// <summary>A colour in all its shades.</summary>
public sealed record PaletteData(string id, IReadOnlyList<ColorPaletteData> colors)
{
    public ColorPaletteData? GetColorPalette(string? id) => colors.LastNamed(c => c.id, id);
}

/// <summary>Palettes by case-insensitive name. If two have the same name, the last wins.</summary>
public sealed class ColorPaletteDataSO(params PaletteData[] data) : Asset
{
    /// <summary>The game's built-in palettes.</summary>
    public static ColorPaletteDataSO Own { get; } = new(
        Shades(PaletteEnum.Grey, Palette.Grey),
        Shades(PaletteEnum.Red, Palette.Red),
        Shades(PaletteEnum.Blue, Palette.Blue),
        Shades(PaletteEnum.Yellow, Palette.Yellow),
        Shades(PaletteEnum.Green, Palette.Green),
        Shades(PaletteEnum.Orange, Palette.Orange));

    public IReadOnlyList<PaletteData> GetPaletteList() => data;

    public PaletteData? GetPalette(string? id) => data.LastNamed(p => p.id, id);

    /// <summary>
    /// Each shade listed here is one that a lookup can find; a ColorVariantEnum member left out
    /// would make TryGetColor return false.
    /// </summary>
    static PaletteData Shades(PaletteEnum name, Hue hue) => new(name.ToString(),
    [
        new(nameof(ColorVariantEnum.Lighter), hue.Lighter),
        new(nameof(ColorVariantEnum.Light), hue.Light),
        new(nameof(ColorVariantEnum.Neutral), hue.Neutral),
        new(nameof(ColorVariantEnum.Dark), hue.Dark),
        new(nameof(ColorVariantEnum.Darker), hue.Darker),
    ]);
}

static class ByName
{
    /// <summary>
    /// A null or empty name gives null, as does an unknown one. Searching from the end lets a later
    /// entry override an earlier one: with "Red" and then "RED", a search for "red" returns the
    /// second.
    /// </summary>
    internal static T? LastNamed<T>(this IReadOnlyList<T> all, Func<T, string> nameOf, string? name) where T : class =>
        string.IsNullOrEmpty(name) ? null : all.LastOrDefault(one => nameOf(one).Equals(name, StringComparison.OrdinalIgnoreCase));
}
