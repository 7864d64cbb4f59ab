/*
 * Checks how colours are looked up by palette and variant, by enum or by name, and how users of
 * the palettes pick them up. The field creates the ColorPaletteManager before each test body runs;
 * UIColorData and ColorPaletteImage are never handed it and find it themselves. Tests swap
 * paletteData on that manager to see when a change takes effect.
 */
using Gridora.Engine;
using Gridora.Tests.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Widgets;

public class PaletteTest : EngineTest
{
    readonly ColorPaletteManager palettes = Node.Make("Palettes").Add<ColorPaletteManager>();

    [Fact]
    public void Every_palette_and_variant_has_a_colour()
    {
        foreach (var palette in Enum.GetValues<PaletteEnum>())
            foreach (var variant in Enum.GetValues<ColorVariantEnum>())
                Assert.True(palettes.TryGetColor(palette, variant, out _), $"{palette} {variant}");
        // Lower-case names find the same entries as the enum names; an unknown variant or an empty
        // palette name gives the default colour instead of an exception.
        Assert.Equal(Palette.Blue.Neutral, palettes.GetColor("blue", "neutral"));
        Assert.Equal(default, palettes.GetColor("blue", "nebulous"));
        Assert.Equal(default, palettes.GetColor("", "neutral"));
    }

    [Fact]
    public void The_last_of_two_palettes_with_the_same_name_wins()
    {
        // Names differing only in case count as duplicates, for palettes and for variants alike.
        // The second palette replaces the first, then Tomato replaces Pink.
        palettes.paletteData = new(
            new("Red", [new("Neutral", SKColors.Red)]),
            new("red", [new("Neutral", SKColors.Pink), new("neutral", SKColors.Tomato)]));
        Assert.Equal(SKColors.Tomato, palettes.GetColor(PaletteEnum.Red, ColorVariantEnum.Neutral));
    }

    [Fact]
    public void A_chosen_colour_is_cached_until_it_changes_or_a_refresh_is_forced()
    {
        var chosen = new UIColorData();
        chosen.SetColorEnums(PaletteEnum.Red, ColorVariantEnum.Dark);
        Assert.Equal(Palette.Red.Dark, chosen.GetChosenColor());
        // The new data has a different dark red. Setting the same enums again keeps the cached
        // colour; force makes it look the colour up afresh.
        palettes.paletteData = new(new PaletteData("Red", [new("Dark", SKColors.Black)]));
        chosen.SetColorEnums(PaletteEnum.Red, ColorVariantEnum.Dark);
        Assert.Equal(Palette.Red.Dark, chosen.GetChosenColor());
        chosen.SetColorEnums(PaletteEnum.Red, ColorVariantEnum.Dark, force: true);
        Assert.Equal(SKColors.Black, chosen.GetChosenColor());
    }

    [Fact]
    public void Pictures_take_their_colour_when_they_start()
    {
        var image = Node.Make("image").Add<Image>();
        image.Node.Add<ColorPaletteImage>(c => c.paletteId = PaletteEnum.Green);
        // The colour is applied on start, so a frame must pass first. No variant is set, and the
        // default one gives Lighter.
        Host.Step();
        Assert.Equal(Palette.Green.Lighter, image.Color);
    }
}
