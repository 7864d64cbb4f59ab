using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Lists and the templates of their rows.</summary>
public static class ListParts
{
    /// <summary>
    /// A row of a list: a node as wide as the list and so high. With a height of 0 it grows with what it holds, which then
    /// stands in a <see cref="VerticalGroup"/> on the row itself.
    /// </summary>
    public static Template Row<T>(string name, float height, Action<Node, T> build) where T : UIBaseItem, new() => Template.Of(name, row =>
    {
        row.Rect.SizeDelta = new(0, height);
        row.Add<SizeFitter>().Height = Fit.Preferred;
        if (height > 0)
            row.Add<LayoutElement>().PreferredHeight = height;
        build(row, row.Add<T>());
        row.Add<ReadingSides>();
    });

    /// <summary>Lets a popup's panel be as high as its list needs; <paramref name="rest"/> is what it holds besides.</summary>
    public static void FitPanel(this GenericListAdapter list, Node panel, float rest) =>
        panel.Add<FitPanel>(fit => (fit.list, fit.rest) = (list, rest));

    /// <summary>Turns a node into a list that scrolls in its rectangle. Name its rows next.</summary>
    public static GenericListAdapter List(this Node node, float spacing, Margins padding = default)
    {
        // Between the rows the finger must meet the list, too.
        node.Add<NonDrawingGraphic>();
        return node.Add<GenericListAdapter>(list => (list.Settings.Spacing, list.Settings.Padding) = (spacing, padding));
    }
}
