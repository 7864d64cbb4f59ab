/*
 * Parses content/icons.svg on the first lookup and serves the cached drawings from then on. Read
 * turns each symbol into an Art from its viewBox and direct child paths, and Part builds their
 * outlines and fills. Callers share the cached SKPath objects, so transform a copy, never the
 * returned path.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The drawings of the bundled icon sheet, by name. An icon is one path on a 24 x 24 grid; artwork has several paths.</summary>
public static class Icons
{
    /// <summary>
    /// Lazy also caches a failed load and rethrows its exception on later lookups.
    /// </summary>
    static readonly Lazy<Dictionary<string, Art>> all = new(Read);

    public static IReadOnlyCollection<string> Names => all.Value.Keys;

    /// <summary>The path of a one-coloured icon.</summary>
    public static SKPath Path(string name) => Art(name).Parts[0].Path;

    public static Art Art(string name) =>
        all.Value.TryGetValue(name, out var art) ? art : throw new ArgumentException($"The icon sheet has no \"{name}\".", nameof(name));

    static Dictionary<string, Art> Read()
    {
        var sheet = XDocument.Load(System.IO.Path.Combine(AppContext.BaseDirectory, "content", "icons.svg"));
        var ns = sheet.Root!.Name.Namespace;
        // A repeated symbol id makes ToDictionary throw, so ids must be unique.
        return sheet.Descendants(ns + "symbol").ToDictionary(s => (string)s.Attribute("id")!, s => new Art(
            Box(Numbers((string)s.Attribute("viewBox")!)),
            [.. s.Elements(ns + "path").Select(Part)]));
    }

    static SKRect Box(float[] box) => SKRect.Create(box[0], box[1], box[2], box[3]);

    static ArtPart Part(XElement path)
    {
        var outline = SKPath.ParseSvgPathData((string)path.Attribute("d")!);
        outline.FillType = SKPathFillType.EvenOdd;
        if ((string?)path.Attribute("transform") is { } move)
        {
            // Only a translate with both numbers is understood: "translate(3 4)" is cut to "3 4".
            var by = Numbers(move["translate(".Length..^1]);
            outline.Transform(SKMatrix.CreateTranslation(by[0], by[1]));
        }
        // Opacity scales the alpha: 0.5 turns 255 into 128.
        var fill = SKColor.Parse((string?)path.Attribute("fill") ?? "#000000").Fade((float?)path.Attribute("opacity") ?? 1);
        return new((string?)path.Attribute("data-fill") ?? "", outline, fill);
    }

    static float[] Numbers(string list) =>
        [.. list.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(n => float.Parse(n, CultureInfo.InvariantCulture))];
}
