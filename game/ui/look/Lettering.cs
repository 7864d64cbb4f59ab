using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Builds text outlines for use inside pictures. Ordinary labels are drawn by the text component instead.</summary>
static class Lettering
{
    const string display = "Sofia Sans Extra Condensed";

    /// <summary>The cap height as a fraction of the font size.</summary>
    const float capitals = .655f;

    /// <summary>A line of text in the display font, centred on <paramref name="centre"/>.</summary>
    public static SKPath Centred(string text, float size, SKPoint centre, bool italic = false)
    {
        var line = Line(text, size, italic, out var width);
        line.Transform(SKMatrix.CreateTranslation(centre.X - width / 2, centre.Y + size * capitals / 2));
        return line;
    }

    /// <summary>A line of text in the display font, with its baseline starting at the origin.</summary>
    public static SKPath Line(string text, float size, bool italic, out float width)
    {
        var line = TextLayout.Of(text, new TextStyle { Family = display, Weight = 900, Size = size, Italic = italic, Wrap = false, Tags = false });
        width = line.Lines[0].Width;
        var outline = line.Outline();
        outline.Transform(SKMatrix.CreateTranslation(0, -line.FirstBaseline));
        return outline;
    }
}
