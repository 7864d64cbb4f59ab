using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Teams;

/// <summary>Layout helpers that the team screens share.</summary>
static class TeamParts
{
    /// <summary>A child of a fixed size, positioned from the parent's top right corner.</summary>
    public static Node FromRight(this Node parent, float right, float y, float width, float height, string name = "Part")
    {
        var child = parent.At(-right - width, y, width, height, name);
        child.Rect.AnchorMin = child.Rect.AnchorMax = new(1, 1);
        return child;
    }

    /// <summary>A line whose children follow one another from the left.</summary>
    public static Node Flow(this Node parent, float x, float y, float width, float height, float spacing = 12, string name = "Line")
    {
        var line = parent.At(x, y, width, height, name);
        line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (spacing, new(0, 0.5f)));
        return line;
    }

    public static LocalizedRichText FlowText(this Node line, [Names(NamesAttribute.Text)] string textId, TextStyle style, SKColor colour = default) =>
        line.Fill(name: "Text").Write(textId, style, colour).Taking("$");

    public static Image FlowIcon(this Node line, string icon, SKColor colour, float size) => line.Icon(icon, colour, 0, 0, size).InFlow(size, size);

    public static Image FlowFlag(this Node line, float width) => line.Picture(null, 0, 0, width, width * 0.75f, "Flag").InFlow(width, width * 0.75f);

    /// <summary>Keeps an element at its size inside a layout group.</summary>
    public static T InFlow<T>(this T part, float width, float height) where T : Component
    {
        part.Node.Add<LayoutElement>(element => (element.MinWidth, element.PreferredWidth, element.PreferredHeight) = (width, width, height));
        return part;
    }

    /// <summary>Flag, division and member count.</summary>
    public static (Image Flag, LocalizedRichText Division, LocalizedRichText Members) TeamFacts(this Node line, float size, SKColor colour)
    {
        var style = Styles.Line.Sized(size);
        var flag = line.FlowFlag(size * 1.45f);
        var division = line.FlowText("team_division", style, colour);
        line.FlowText("", style, colour).GetTMP().Content = "·";
        line.FlowIcon("team", colour, size * 1.1f);
        return (flag, division, line.FlowText("", style, colour));
    }

    /// <summary>A spinner that dims and blocks the node while a request is pending.</summary>
    public static UILoadingPanel Busy(this Node parent, Corners corners = default, float size = 130)
    {
        var loading = parent.Loading(size);
        var shade = loading.panel!.Fill(name: "Shade");
        shade.Show(new Plate(Palette.Night.Fade(0.6f), corners));
        shade.SetIndex(0);
        loading.Node.Add<PendingRequestSpinner>();
        return loading;
    }

    public static void ShowFlag(this Image image, string? country)
    {
        image.Enabled = DatabaseRequester.FlagRequest.TryGetFlag(country, out var flag);
        image.Sprite = flag;
    }

    public static void ShowDivision(this LocalizedRichText label, uint division) =>
        label.GenericTextReplacement(GrammaticalUtils.ConvertToRomanFormula(division));

    /// <summary>The background in the first colour of a crest.</summary>
    public static TeamWash Wash(Sprite? crest, Corners corners) =>
        new((crest?.Picture as Crest)?.First ?? Palette.Grey.Dark) { Corners = corners };

    /// <summary>A wash at the start of a card. Its outer corners are round, also in a mirrored layout.</summary>
    public static void ShowEdgeWash(this Image wash, Sprite? crest) =>
        wash.Sprite = Wash(crest, wash.Rect.AnchorMin.X > 0 ? new(0, 32, 32, 0) : new(32, 0, 0, 32));
}
