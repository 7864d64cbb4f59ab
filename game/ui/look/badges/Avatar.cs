/*
 * Turns a player id into a stable choice of disc and helmet colours, then draws them as a round
 * picture. For hashes the id once and takes three choices from that hash in a fixed order. Draw
 * works from the width alone and layers shadow, disc, helmet, ring and online dot, so that later
 * layers cover earlier ones.
 */
using System.Text;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The default player picture: a helmet on a disc, in colours derived from the player's id.</summary>
public sealed record Avatar(Ramp Disc, SKColor First, SKColor Second) : Picture
{
    /// <summary>
    /// The position and number of entries in these three lists decide which colours an id gets.
    /// Adding, removing or reordering entries gives existing players a different avatar.
    /// </summary>
    static readonly Ramp[] discs =
    [
        Disk(0x8A6A9B, 0x4A3558), Disk(0x7A9656, 0x3F552A), Disk(0xB88A3C, 0x6B4517),
        Disk(0x5F79BC, 0x2C4280), Disk(0xA06256, 0x5A2B26), Disk(0x2C8399, 0x0F4657)
    ];

    static readonly SKColor[] firsts =
    [
        Palette.Rgb(0x5A7D2A), Palette.Rgb(0x0E9E78), Palette.Rgb(0x2C5F73), Palette.Rgb(0x14A3C7),
        Palette.Rgb(0x3A4A9E), Palette.Rgb(0xF0A01C), Palette.Rgb(0x7A2A5E), Palette.Rgb(0xB84A1C), Palette.Rgb(0xE0487A)
    ];

    static readonly SKColor[] seconds = [Palette.Chalk, Palette.Ink, Palette.Yellow.Neutral];

    /// <summary>Make it transparent to draw only the picture, where the layout supplies its own ring.</summary>
    public SKColor Ring { get; init; } = Palette.Chalk;

    /// <summary>Shows the green dot on the lower outer edge.</summary>
    public bool Online { get; init; }

    /// <summary>Faces left, for players on the right side.</summary>
    public bool Mirrored { get; init; }

    public override Margins Bleed => new(16, 8, 16, 24);
    public override SKSize OwnSize => new(102, 102);

    /// <summary>The same id gives the same colours on every machine.</summary>
    public static Avatar For(string playerId)
    {
        // FNV-1a over the UTF-8 bytes. The constant is too large for an int, so hash is a uint. An
        // empty id keeps this start value and still gets colours.
        var hash = 2166136261;
        foreach (var part in Encoding.UTF8.GetBytes(playerId))
            hash = (hash ^ part) * 16777619;
        // Each Pick changes hash and arguments are evaluated from left to right, so the order of
        // these calls is part of the result. There are 6 * 9 * 3 = 162 combinations.
        return new(Pick(discs), Pick(firsts), Pick(seconds));

        T Pick<T>(T[] from)
        {
            // The remainder selects the entry and the quotient, mixed again, serves the next pick.
            // With hash 20 and 6 discs, the index is 2 and the quotient 3 is carried on.
            var index = hash % (uint)from.Length;
            hash = hash / (uint)from.Length * 2654435761;
            return from[index];
        }
    }

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var width = size.Width;
        var centre = new SKPoint(width / 2, width / 2);
        canvas.Save();
        // Flips about the vertical centre line until Restore, so the online dot also moves to the
        // other side.
        if (Mirrored)
            canvas.Scale(-1, 1, width / 2, 0);
        using var whole = Recipes.Disc(centre, width / 2);
        if (Ring.Alpha > 0)
            canvas.Drop(whole, new(6, 6, .4f));
        using var light = SKShader.CreateRadialGradient(
            new(width * .5f, width * .3f), width * .7f, [Disc.Top, Disc.Bottom], SKShaderTileMode.Clamp);
        // With a ring the disc is slightly smaller than the outline the ring follows, which keeps
        // its colour from showing outside the ring.
        using var disc = Recipes.Disc(centre, width * (Ring.Alpha > 0 ? .47f : .5f));
        canvas.Fill(disc, light);
        var helmet = SKRect.Create(width * .18f, width * .21f, width * .64f, width * .64f);
        Icons.Art("art-helmet").Draw(canvas, helmet, ("primary", First), ("secondary", Second));
        if (Ring.Alpha > 0)
            canvas.Border(whole, width * .055f, Ring);
        if (Online)
            DrawDot(canvas, width);
        canvas.Restore();
    }

    static void DrawDot(SKCanvas canvas, float width)
    {
        // Lies .37 across and .335 down from the centre, about .5 widths away, so it sits on the
        // disc's edge.
        var centre = new SKPoint(width * .13f, width * .835f);
        canvas.Dot(centre, width * .12f, Palette.Ink);
        canvas.Dot(centre, width * .12f - 4.5f, Palette.Green.Light);
    }

    static Ramp Disk(uint light, uint dark) => new(Palette.Rgb(light), Palette.Rgb(dark));
}
