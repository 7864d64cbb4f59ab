using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Positions nodes in layout coordinates: canvas units from the parent's top left corner, y down. Every node has its pivot in the
/// centre, so it scales and rotates about that.
/// </summary>
public static class Placing
{
    /// <summary>A child of a fixed size.</summary>
    public static Node At(this Node parent, float x, float y, float width, float height, string name = "Part")
    {
        var child = parent.Child(name);
        child.Rect.AnchorMin = child.Rect.AnchorMax = new Vector2(0, 1);
        child.Rect.SizeDelta = new Vector2(width, height);
        child.Rect.Position = new Vector2(x + width / 2, -y - height / 2);
        return child;
    }

    /// <summary>A child of a fixed size, offset from the parent's centre, y down.</summary>
    public static Node Middle(this Node parent, float width, float height, float x = 0, float y = 0, string name = "Part")
    {
        var child = parent.Child(name);
        child.Rect.SizeDelta = new Vector2(width, height);
        child.Rect.Position = new Vector2(x, -y);
        return child;
    }

    /// <summary>A child that stretches to fill the parent, minus the given margins.</summary>
    public static Node Fill(this Node parent, float left = 0, float top = 0, float right = 0, float bottom = 0, string name = "Part") =>
        Span(parent, Vector2.Zero, Vector2.One, new Vector2(left, bottom), new Vector2(-right, -top), name);

    /// <summary>A full-width child of a fixed height, <paramref name="y"/> below the parent's top edge.</summary>
    public static Node Across(this Node parent, float y, float height, string name = "Part") =>
        Span(parent, Vector2.UnitY, Vector2.One, new Vector2(0, -y - height), new Vector2(0, -y), name);

    /// <summary>A full-width child of a fixed height, <paramref name="y"/> above the parent's bottom edge.</summary>
    public static Node AcrossBottom(this Node parent, float y, float height, string name = "Part") =>
        Span(parent, Vector2.Zero, Vector2.UnitX, new Vector2(0, y), new Vector2(0, y + height), name);

    /// <summary>
    /// The centred column, 1080 units wide, that holds a page's content. Backgrounds and bars fill the whole page instead.
    /// </summary>
    public static Node Column(this Node page)
    {
        var column = page.Fill(name: "Column");
        column.Rect.AnchorMin = new Vector2(0.5f, 0);
        column.Rect.AnchorMax = new Vector2(0.5f, 1);
        column.Rect.SizeDelta = new Vector2(Screen.Reference.X, 0);
        return column;
    }

    static Node Span(Node parent, Vector2 from, Vector2 to, Vector2 low, Vector2 high, string name)
    {
        var child = parent.Child(name);
        child.Rect.AnchorMin = from;
        child.Rect.AnchorMax = to;
        child.Rect.OffsetMin = low;
        child.Rect.OffsetMax = high;
        return child;
    }
}
