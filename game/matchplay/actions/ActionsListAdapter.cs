using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>The list of plays. One row template shows every kind of play, and changes its height with the play's phase.</summary>
public sealed class ActionsListAdapter : GenericListAdapter
{
    /// <summary>The visible row of a play, if any.</summary>
    public UIActionItem? FindRow(string actionId) => VisibleRows.Select(RowOf).FirstOrDefault(row => row.ActionID == actionId);

    protected override bool IsRecyclable(ItemHolder holder, int itemIndex, float size) => true;

    protected override void UpdateViewsHolder(ItemHolder holder)
    {
        // The play may have changed its phase while it was out of sight.
        Data![holder.ItemIndex].HasPendingSizeChanges = true;
        base.UpdateViewsHolder(holder);
    }

    protected override void OnLateUpdate()
    {
        var isResized = false;
        for (var i = 0; i < VisibleRows.Count; i++)
        {
            if (Math.Abs(VisibleRows[i].Root.Rect.Height - RowOf(VisibleRows[i]).Height) < 0.5f)
                continue;
            VisibleRows[i].MarkForRebuild();
            isResized = true;
        }

        if (isResized)
            MeasureAgain();
    }

    static UIActionItem RowOf(ItemHolder holder) => (UIActionItem)((GenericItemViewsHolder)holder).baseItem!;
}
