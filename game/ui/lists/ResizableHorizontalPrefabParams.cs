using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Settings of a horizontal list whose items are sized so that a given number of them fit.</summary>
public sealed class ResizableHorizontalPrefabParams : ListSettings
{
    public ResizableHorizontalPrefabParams() => Horizontal = true;

    public int MaxItemsInOneScreen { get; set; } = 1;

    public bool Resize { get; set; }

    protected override void OnListStart(RecyclingList list)
    {
        base.OnListStart(list);
        if (Resize)
            DefaultSize = Content!.Rect.Width / MaxItemsInOneScreen - Padding.Left - Padding.Right - Spacing * MaxItemsInOneScreen;
    }
}
