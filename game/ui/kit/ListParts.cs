using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>Builders for lists and their row templates.</summary>
public static class ListParts
{
    public const float FadeHeight = 44;

    /// <summary>
    /// Creates a row template with the list's width and the given height. With a height of 0 the row fits its content, which must
    /// then be laid out by a <see cref="VerticalGroup"/> on the row itself.
    /// </summary>
    public static Template Row<T>(string name, float height, Action<Node, T> build) where T : UIBaseItem, new() => Template.Of(name, row =>
    {
        row.Rect.SizeDelta = new(0, height);
        row.Add<SizeFitter>().Height = Fit.Preferred;
        if (height > 0)
            row.Add<LayoutElement>().PreferredHeight = height;
        build(row, row.Add<T>());
        row.Add<RightToLeftMirror>();
    });

    /// <summary>Fits a popup's panel to its list; <paramref name="rest"/> is the height of the panel's other content.</summary>
    public static void FitPanel(this GenericListAdapter list, Node panel, float rest) =>
        panel.Add<FitPanel>(fit => (fit.list, fit.rest) = (list, rest));

    /// <summary>Turns a node into a scrolling list. Register its row templates next.</summary>
    public static GenericListAdapter List(this Node node, float spacing, Margins padding = default) => node.List<GenericListAdapter>(spacing, padding);

    /// <summary>The same for a subclass of the adapter.</summary>
    public static T List<T>(this Node node, float spacing, Margins padding = default) where T : GenericListAdapter, new()
    {
        // The gaps between rows must receive pointer hits too.
        node.Add<NonDrawingGraphic>();
        var content = node.Fill(name: "Content");
        var top = Fade(node.Across(0, FadeHeight, "Top fade"), new EdgeShade(IsAtTop: true));
        var bottom = Fade(node.AcrossBottom(0, FadeHeight, "Bottom fade"), new EdgeShade(IsAtTop: false));
        return node.Add<T>(list =>
        {
            (list.Settings.Content, list.Settings.Spacing, list.Settings.Padding) = (content, spacing, padding);
            (list.topGradient, list.botGradient) = (top, bottom);
        });
    }

    /// <summary>Says in the middle of a list's area why it is empty. Hidden at first.</summary>
    public static EmptyNote EmptyNote(this Node area, string icon, [Names(NamesAttribute.Text)] string textId = "") =>
        area.Middle(900, 320, name: "Empty").Add<EmptyNote>(note =>
        {
            note.icon = note.Node.Icon(icon, Palette.QuietText, 360, 0, 180);
            note.text = note.Node.Label(textId, Styles.Body.Sized(38).Centred(), 0, 212, 900, 108, Palette.QuietText);
            note.Node.SetActive(false);
        });

    static Group Fade(Node node, EdgeShade shade)
    {
        node.Show(shade);
        return node.Add<Group>(group => group.Alpha = 0);
    }
}
