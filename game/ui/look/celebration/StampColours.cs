using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The outline, shadow and fill colours of a <see cref="StampedTitle"/> for each occasion.</summary>
public readonly record struct StampColours(SKColor Edge, SKColor Deep, Ramp Face)
{
    static readonly Ramp gold = new(Palette.Rgb(0xFFFDF4), Palette.Rgb(0xFFD24A));

    public static readonly StampColours Own = Of(0x124FB0, 0x06204F);
    public static readonly StampColours Other = Of(0xA8211D, 0x4A0912);
    public static readonly StampColours Level = Of(0x2F6B0E, 0x14330A);
    public static readonly StampColours Season = Of(0xB8480D, 0x5A2003);
    public static readonly StampColours Gift = Of(0xA01C58, 0x4E0A30);

    /// <summary>For three matching slot cards.</summary>
    public static readonly StampColours Triple = Of(0x5A2003, 0x2A0D00);

    /// <summary>Nothing won.</summary>
    public static readonly StampColours Nothing = Of(0x38535D, 0x1B323B) with { Face = new(SKColors.White, Palette.SecondText) };

    static StampColours Of(uint edge, uint deep) => new(Palette.Rgb(edge), Palette.Rgb(deep), gold);
}
