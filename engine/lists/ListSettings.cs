namespace Gridora.Engine;

/// <summary>The appearance and behaviour of a recycling list. Subclass it for lists with more templates or options.</summary>
[Data]
public class ListSettings
{
    /// <summary>The parent of the rows; its own parent is the viewport. If null, the list creates it and is the viewport itself.</summary>
    public Node? Content { get; set; }

    /// <summary>Lays out rows left to right instead of top to bottom.</summary>
    public bool Horizontal { get; set; }

    public Margins Padding { get; set; }

    public float Spacing { get; set; }

    /// <summary>The size of a row until it is measured; 0 uses the size of <see cref="ItemTemplate"/>.</summary>
    public float DefaultSize { get; set; }

    public Template? ItemTemplate { get; set; }

    public bool DragEnabled { get; set; } = true;

    public bool ScrollEnabled { get; set; } = true;

    public bool Elastic { get; set; } = true;

    /// <summary>Called each time the list starts, before its first row is created.</summary>
    protected internal virtual void OnListStart(RecyclingList list)
    {
        if (DefaultSize <= 0 && ItemTemplate is not null)
            DefaultSize = Horizontal ? ItemTemplate.Root.Rect.Width : ItemTemplate.Root.Rect.Height;
    }
}
