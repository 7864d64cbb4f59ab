namespace Gridora.Engine;

/// <summary>What a recycling list looks like and may do. Lists with more templates or switches extend it.</summary>
[Data]
public class ListSettings
{
    /// <summary>The node that the rows hang below; its parent is the viewport. The list makes both when there is none.</summary>
    public Node? Content { get; set; }

    /// <summary>Rows from left to right instead of downwards.</summary>
    public bool Horizontal { get; set; }

    public Margins Padding { get; set; }

    public float Spacing { get; set; }

    /// <summary>Length of a row until it is measured; 0 takes that of the main template.</summary>
    public float DefaultSize { get; set; }

    public Template? ItemTemplate { get; set; }

    public bool DragEnabled { get; set; } = true;

    public bool ScrollEnabled { get; set; } = true;

    public bool Elastic { get; set; } = true;

    /// <summary>Called each time the list starts, before its first row is made.</summary>
    protected internal virtual void OnListStart(RecyclingList list)
    {
        if (DefaultSize <= 0 && ItemTemplate is not null)
            DefaultSize = Horizontal ? ItemTemplate.Root.Rect.Width : ItemTemplate.Root.Rect.Height;
    }
}
