using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The game's named colours. Define a colour here as soon as it is used in two places.</summary>
public static class Palette
{
    /// <summary>Always the player's team.</summary>
    public static readonly Hue Blue = Shades(0x93D3FF, 0x4DA9FF, 0x1F78F0, 0x124FB0, 0x0A3274);

    /// <summary>The opposing team; also delete, close and relegation.</summary>
    public static readonly Hue Red = Shades(0xFFB0A5, 0xFF7566, 0xE23B32, 0xA8211D, 0x6A1215);

    /// <summary>Live, play, yards.</summary>
    public static readonly Hue Orange = Shades(0xFFCBA3, 0xFF9F55, 0xF4701C, 0xB8480D, 0x6A2405);

    /// <summary>Gold, countdowns, the line of scrimmage.</summary>
    public static readonly Hue Yellow = Shades(0xFFE9A3, 0xFFD553, 0xFFC021, 0xC98500, 0x6E4500);

    /// <summary>Collect, buy, online, promotion, experience.</summary>
    public static readonly Hue Green = Shades(0xD2F7A2, 0xA2E653, 0x6CC62B, 0x3F8A14, 0x1F4A08);

    /// <summary>Disabled, second place.</summary>
    public static readonly Hue Grey = Shades(0xDCE7E8, 0xA3BAC0, 0x6C8A93, 0x38535D, 0x1B323B);

    /// <summary>Primary text and chalk markings.</summary>
    public static readonly SKColor Chalk = Rgb(0xFFF8E9);

    /// <summary>Secondary text, on any surface.</summary>
    public static readonly SKColor SecondText = Rgb(0xC9DCDD);

    /// <summary>Muted text. Use it only on page, popup, header and footer backgrounds; elsewhere its contrast is too low.</summary>
    public static readonly SKColor QuietText = Rgb(0x97BAC1);

    public static readonly SKColor Ink = Rgb(0x0A1F26);
    public static readonly SKColor SecondInk = Rgb(0x3E5660);
    public static readonly SKColor InkOnGreen = Rgb(0x12300A);
    /// <summary>Positive states on a chalk background, such as online or in use.</summary>
    public static readonly SKColor GreenOnChalk = Rgb(0x2F6B0E);

    public static readonly SKColor InkOnYellow = Rgb(0x3A2200);
    public static readonly SKColor InkOnOrange = Rgb(0x2A0D00);

    public static readonly SKColor Shadow = Rgb(0x021015);

    /// <summary>Dims the page behind a popup, and darkens boxes on rows.</summary>
    public static readonly SKColor Night = Rgb(0x04141A);

    public static readonly SKColor Well = Rgb(0x082832);
    public static readonly SKColor SlabLip = Rgb(0x05202A);
    public static readonly SKColor ChalkLip = Rgb(0xA58F63);

    public static readonly Ramp Page = new(Rgb(0x13505F), Rgb(0x0B3643), .45f, Rgb(0x061D25));
    public static readonly Ramp Slab = new(Rgb(0x1B6073), Rgb(0x114453));
    public static readonly Ramp ChalkPlate = new(Rgb(0xFFFDF6), Rgb(0xF0E5CB));
    public static readonly Ramp Header = new(Rgb(0x0A2E3A), Rgb(0x061F28));
    public static readonly Ramp Footer = new(Rgb(0x0E3F4D), Rgb(0x07252F));

    /// <summary>The metal rim of pins and shields.</summary>
    public static readonly Ramp Rim = new(Rgb(0xFFF6DF), Rgb(0xD8B98A));

    public static readonly Ramp GoldPass = new(Rgb(0x8A6420), Rgb(0x4E3510));
    public static readonly Ramp GoldButton = new(Rgb(0xFFE08A), Rgb(0xFFB21E));

    public static SKColor Rgb(uint value) => new(0xFF000000 | value);

    /// <summary>Multiplies the colour's alpha by <paramref name="opacity"/> (0 to 1).</summary>
    public static SKColor Fade(this SKColor colour, float opacity) =>
        colour.WithAlpha((byte)MathF.Round(colour.Alpha * Math.Clamp(opacity, 0, 1)));

    public static SKColor Mix(SKColor from, SKColor to, float share)
    {
        return new(Part(from.Red, to.Red), Part(from.Green, to.Green), Part(from.Blue, to.Blue), Part(from.Alpha, to.Alpha));

        byte Part(byte a, byte b) => (byte)MathF.Round(a + (b - a) * share);
    }

    static Hue Shades(uint lighter, uint light, uint neutral, uint dark, uint darker) =>
        new(Rgb(lighter), Rgb(light), Rgb(neutral), Rgb(dark), Rgb(darker));
}
