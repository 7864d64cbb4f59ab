/*
 * Defines the colour sets for pins and finds the one that belongs to an icon. Named schemes are
 * built once by the Scheme helper, and the dictionary maps icon names to them, with several icons
 * sharing a scheme. Code can use a named scheme directly, as DivisionShield does, or go through
 * Of.
 */
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The enamel and the outline of a pin, and the colours of a card that shows it.</summary>
public readonly record struct PinScheme(Ramp Enamel, SKColor Outline, SKColor CardCentre, SKColor CardEdge)
{
    public static readonly PinScheme Yards = Scheme(0xFFC08A, 0xF4701C, 0xC2410A, 0x5E1E03, 0xD9600F, 0x6B2405);
    public static readonly PinScheme Experience = Scheme(0xD2F7A2, 0x7ED438, 0x3F9A14, 0x1C4508, 0x3C8C22, 0x123E0B);
    /// <summary>
    /// The card is blue here, so the yellow pin stands out from it.
    /// </summary>
    public static readonly PinScheme Energy = Scheme(0xFFF08A, 0xFFC21E, 0xF08A00, 0x6E3A00, 0x3C57C2, 0x151E57);
    public static readonly PinScheme Gold = Scheme(0xFFE9A3, 0xFFC436, 0xDE8E07, 0x6B3F00, 0x8F4E0E, 0x3A1B04);
    public static readonly PinScheme Helmet = Scheme(0xBFE6FF, 0x4DA9FF, 0x1666D8, 0x0A2F6B, 0x1570BF, 0x0A2F5E);
    public static readonly PinScheme Attack = Scheme(0xFFB0A5, 0xEE4A3F, 0xB3221E, 0x560D10, 0xB3262B, 0x4A0912);
    public static readonly PinScheme Gift = Scheme(0xFFC3DC, 0xEE4F92, 0xB81F62, 0x560A2C, 0xB52A73, 0x4E0A30);
    /// <summary>
    /// Also the fallback in Of. The card reuses the enamel's dark colour and the outline, as it
    /// does for silver, bronze and slate.
    /// </summary>
    public static readonly PinScheme Training = Scheme(0xB6F7E6, 0x2ED0B3, 0x0D8673, 0x06483E, 0x0D8673, 0x06483E);

    /// <summary>For second and third place, and for low divisions.</summary>
    public static readonly PinScheme Silver = Scheme(0xF4F8F9, 0xB4C8CE, 0x748F98, 0x233B44, 0x748F98, 0x233B44);
    public static readonly PinScheme Bronze = Scheme(0xFFD2A8, 0xD98345, 0x97481A, 0x4A1F06, 0x97481A, 0x4A1F06);
    public static readonly PinScheme Slate = Scheme(0x9CC7D2, 0x4E8696, 0x2A5A69, 0x0A2C37, 0x2A5A69, 0x0A2C37);

    /// <summary>
    /// Must stay below the schemes: static fields are initialised in textual order, so placed
    /// higher it would copy schemes that are still default values. Names are case-sensitive, and
    /// one that is missing here silently gets the training colours.
    /// </summary>
    static readonly Dictionary<string, PinScheme> schemes = new()
    {
        ["progression"] = Yards, ["experience"] = Experience, ["energy"] = Energy,
        ["gold"] = Gold, ["trophy"] = Gold, ["cup"] = Gold, ["triple-card"] = Gold,
        ["helmet"] = Helmet, ["defence"] = Helmet, ["league"] = Helmet,
        ["attack"] = Attack, ["gift"] = Gift, ["training"] = Training, ["season-pass"] = Training
    };

    /// <summary>The scheme of a currency or reward icon. Other icons get the training scheme.</summary>
    public static PinScheme Of(string icon) => schemes.GetValueOrDefault(icon, Training);

    /// <summary>
    /// The first three colours form the enamel from light to dark, with the middle one at .42. All
    /// six have the same type, so a wrong order still compiles.
    /// </summary>
    static PinScheme Scheme(uint light, uint mid, uint dark, uint outline, uint centre, uint edge) => new(
        new(Palette.Rgb(light), Palette.Rgb(mid), .42f, Palette.Rgb(dark)), Palette.Rgb(outline), Palette.Rgb(centre), Palette.Rgb(edge));
}
