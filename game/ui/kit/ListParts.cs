using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Builders for lists and their row templates.</summary>
public static class ListParts
{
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
    public static GenericListAdapter List(this Node node, float spacing, Margins padding = default)
    {
        // The gaps between rows must receive pointer hits too.
        node.Add<NonDrawingGraphic>();
        return node.Add<GenericListAdapter>(list => (list.Settings.Spacing, list.Settings.Padding) = (spacing, padding));
    }
}
