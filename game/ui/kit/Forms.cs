/*
 * Builds form elements by composing nodes under the given parent and returning the component that
 * callers go on to use. Each input field or drop-down sits in a Well, and the returned component
 * is added to the well's own node, so moving or hiding that node affects the whole control.
 * Captions above a field are separate and come from FormLabel.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>Builders for the elements of a form.</summary>
public static class Forms
{
    const float Corner = 28;

    /// <summary>The caption of the field whose top is 52 units lower.</summary>
    public static LocalizedRichText FormLabel(this Node parent, [Names(NamesAttribute.Text)] string textId, float x, float y, float width) =>
        parent.Label(textId, Styles.Label.Sized(38) with { Tracking = 0.05f }, x + 4, y + 6, width, colour: Palette.Yellow.Light);

    public static UIFormField FormField(
        this Node parent, string name, [Names(NamesAttribute.Text)] string placeholderId, float x, float y, float width, float height = 104, string? icon = null)
    {
        var well = parent.Picture(new Well(Corner), x, y, width, height, name);
        // Subtracting half of the icon's 44 centres it: in the default height of 104 it spans 30
        // to 74.
        if (icon is not null)
            well.Node.Icon(icon, Palette.SecondText, 30, height / 2 - 22, 44);
        // The icon ends at 30 + 44 = 74, so the text starts at 96, leaving a gap of 22.
        var input = well.Node.Fill(icon is null ? 30 : 96, 0, 30, 0, "Input").Add<InputField>(field =>
        {
            field.Style = Styles.Line.Sized(40);
            field.Color = Palette.Chalk;
            field.PlaceholderColor = Palette.QuietText;
        });
        return well.Node.Add<UIFormField>(field => (field.well, field.input, field.placeholderId) = (well, input, placeholderId));
    }

    /// <summary>The first options are text ids; the literal options follow them.</summary>
    public static DropDown FormDropDown(this Node parent, string name, string icon, float x, float y, float width, string[] textIds, params string[] literals)
    {
        var style = Styles.Line.Sized(40);
        var well = parent.Picture(new Well(Corner), x, y, width, 100, name);
        well.TakesHits = true;
        var node = well.Node;
        node.Icon(icon, Palette.Green.Light, 28, 30, 40);
        // The caption ends at 84 + width - 180 = width - 96, 8 units before the plate that starts
        // at width - 88.
        var caption = node.Label("", style, 84, 30, width - 180).GetTMP();
        node.Plate(new Plate(ButtonStyle.Of(ButtonKind.Quiet).Face, 22), width - 88, 12, 76, 76)
            .Picture(new Icon("back", Palette.Chalk) { Turned = -90 }, 18, 18, 40);
        var list = node.Add<DropDown>(made =>
        {
            made.Caption = caption;
            // Literals are numbered after the ids: with two ids, the first literal has index 2.
            made.Options = [.. textIds, .. literals];
            made.Background = new Plate(Palette.Slab, Corner) { Border = new(4, Palette.Yellow.Light) };
            made.ItemTemplate = Template.Of("Option", option =>
            {
                option.Add<NonDrawingGraphic>();
                option.Add<LayoutElement>().PreferredHeight = 96;
                option.Fill(24, 0, 24, 0, "Text").Write("", style.Centred());
            });
        });
        // Receives the ids alone, since the literals have no text id to look up.
        node.Add<UILocalizedDropdown>().localizationIds = textIds;
        return list;
    }
}
