/*
 * Holds the shared chat bubble plates, some copied from standard plates and some built directly.
 */
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Chat bubble backgrounds. The corner next to the speaker is sharp.</summary>
public static class Bubbles
{
    const float round = 34, speaker = 8;

    /// <summary>
    /// Must stay above the plates that use it: static fields are initialised in textual order, so a
    /// plate declared earlier would read the default value.
    /// </summary>
    static readonly Corners left = new(round, round, round, speaker);

    /// <summary>
    /// The copy also inherits Slab's top line and shadow, so the shadow has to be cleared
    /// explicitly.
    /// </summary>
    public static readonly Plate Others = Plate.Slab with
    {
        Face = new(Palette.Rgb(0x1A6175), Palette.Rgb(0x155164)), Corners = left, Lip = new(6, Palette.SlabLip), Shadow = default
    };

    public static readonly Plate Own = Plate.Chalk with { Corners = new(round, round, speaker, round), Lip = new(6, Palette.ChalkLip), Shadow = default };

    public static readonly Plate Captain = new(new(Palette.Rgb(0x7A3A12), Palette.Rgb(0x54260A)), left)
    {
        Border = new(4, Palette.Orange.Light), Lip = new(6, Palette.Rgb(0x2E1203))
    };

    /// <summary>For messages from the game itself.</summary>
    public static readonly Plate Tip = new(SKColors.White.Fade(.1f), 26) { Border = new(4, Palette.Yellow.Light.Fade(.5f)) };
}
