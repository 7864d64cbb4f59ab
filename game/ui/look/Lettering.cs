using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Letters that are part of a picture, as outlines. Ordinary labels are not: the text component draws them.</summary>
static class Lettering
{
    const string display = "Sofia Sans Extra Condensed";

    /// <summary>Capitals are this high, as a share of the size.</summary>
    const float capitals = .655f;

    /// <summary>A line of display letters, its middle at <paramref name="centre"/>.</summary>
    public static SKPath Centred(string text, float size, SKPoint centre, bool italic = false)
    {
        var line = Line(text, size, italic, out var width);
        line.Transform(SKMatrix.CreateTranslation(centre.X - width / 2, centre.Y + size * capitals / 2));
        return line;
    }

    /// <summary>A line of display letters that begins at 0,0, on its baseline.</summary>
    public static SKPath Line(string text, float size, bool italic, out float width)
    {
        var line = TextLayout.Of(text, new TextStyle { Family = display, Weight = 900, Size = size, Italic = italic, Wrap = false, Tags = false });
        width = line.Lines[0].Width;
        var outline = line.Outline();
        outline.Transform(SKMatrix.CreateTranslation(0, -line.FirstBaseline));
        return outline;
    }
}
