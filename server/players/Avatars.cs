/*
 * Paints a square PNG of a helmet on a radial gradient. Draw hashes the id, picks one colour pair
 * for the helmet and one for the ground, and paints the shapes that ReadHelmet parsed from the
 * embedded icon sheet. Those shapes are loaded on first use and shared by later calls.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Gridora.Server;

/// <summary>Draws a helmet avatar whose colours are derived from the player's id.</summary>
static class Avatars
{
    /// <summary>
    /// The position in the table is part of the result: adding, removing or moving entries here or
    /// in grounds changes the avatars of existing players.
    /// </summary>
    static readonly (uint Shell, uint Stripe)[] helmets =
    [
        (0xFF1766D6, 0xFFFFF8E9), (0xFFC42F28, 0xFFFFF8E9), (0xFF2A8C46, 0xFFFFC021), (0xFF5B3BA8, 0xFFFFC94A), (0xFF14A3C7, 0xFFFFF8E9),
        (0xFFE07A12, 0xFF20303A), (0xFF22303C, 0xFFFFC021), (0xFFFFC021, 0xFF97291F), (0xFFF2EFE4, 0xFF1766D6), (0xFF8C1D40, 0xFFF2C14E),
        (0xFF0E6B5C, 0xFFF2EFE4), (0xFF3A4F9F, 0xFFEE5B4F),
    ];

    static readonly (uint Light, uint Dark)[] grounds =
    [
        (0xFF2F8FA8, 0xFF0C3B4A), (0xFF6E9B52, 0xFF22401E), (0xFFB0683C, 0xFF47200F), (0xFF7B6BB5, 0xFF271F4A), (0xFFB8A06A, 0xFF4A3A18),
        (0xFF9A5468, 0xFF3A1522), (0xFF5F87B8, 0xFF182E4A),
    ];

    static readonly Lazy<Shape[]> helmet = new(ReadHelmet);

    public static byte[] Draw(string id, int size)
    {
        var number = Hash(id);
        var (shell, stripe) = helmets[number % (uint)helmets.Length];
        // Dividing by 64 first keeps the ground from simply following the helmet. A hash of 1000
        // gives helmet 1000 % 12 = 4 and ground 15 % 7 = 1.
        var (light, dark) = grounds[number / 64 % (uint)grounds.Length];

        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        var canvas = surface.Canvas;
        using (var ground = new SKPaint())
        {
            var centre = new SKPoint(size * 0.4f, size * 0.3f);
            using var gradient = SKShader.CreateRadialGradient(centre, size * 0.9f, [light, dark], SKShaderTileMode.Clamp);
            ground.Shader = gradient;
            canvas.DrawPaint(ground);
        }

        // The helmet's view box is 48 by 48.
        canvas.Translate(size * 0.14f, size * 0.15f);
        // At size 100 the helmet's box spans 72 pixels, from (14, 15) to (86, 87).
        canvas.Scale(size * 0.72f / 48);
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var shape in helmet.Value)
        {
            var colour = new SKColor(shape.Part switch { "primary" => shell, "secondary" => stripe, _ => shape.Colour });
            paint.Color = colour.WithAlpha((byte)(shape.Opacity * 255));
            canvas.DrawPath(shape.Path, paint);
        }

        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>
    /// Depends on the characters alone, unlike string.GetHashCode, which varies between processes,
    /// so an id keeps its colours after a restart.
    /// </summary>
    static uint Hash(string id)
    {
        var number = 2166136261;
        foreach (var letter in id)
            number = (number ^ letter) * 16777619;
        return number ^ (number >> 15);
    }

    /// <summary>Reads the helmet's shapes from the game's icon sheet.</summary>
    static Shape[] ReadHelmet()
    {
        using var icons = typeof(Avatars).Assembly.GetManifestResourceStream("icons.svg")!;
        var symbol = XDocument.Load(icons).Descendants().First(element => element.Attribute("id")?.Value == "art-helmet");
        // Document order is kept because it is the painting order. The invariant culture reads an
        // opacity such as 0.5 alike on every machine.
        return [.. symbol.Elements().Select(part => new Shape(
            part.Attribute("data-fill")!.Value,
            SKPath.ParseSvgPathData(part.Attribute("d")!.Value),
            (uint)SKColor.Parse(part.Attribute("fill")!.Value),
            float.Parse(part.Attribute("opacity")?.Value ?? "1", CultureInfo.InvariantCulture)))];
    }

    sealed record Shape(string Part, SKPath Path, uint Colour, float Opacity);
}
