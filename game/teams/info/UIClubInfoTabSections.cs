using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>The tabs of the club info, which all fill the same list.</summary>
public sealed class UIClubInfoTabSections : UITabSections
{
    public GenericListAdapter clubList = null!;
    public Group scrollerFadeGroup = null!;
    public UILoadingPanel loadingPanel = null!;
    public EmptyNote emptyNote = null!;

    /// <summary>Shows a spinner in place of the list.</summary>
    public void ShowLoading()
    {
        scrollerFadeGroup.Alpha = 0;
        loadingPanel.EnableLoading(true);
    }

    /// <summary>With <paramref name="keepPosition"/>, the first visible row stays at the top.</summary>
    public void ShowRows(IReadOnlyCollection<IListItemData> rows, bool keepPosition)
    {
        var first = keepPosition && clubList.VisibleRows is [var row, ..] ? Math.Min(row.ItemIndex, rows.Count - 1) : 0;
        clubList.Initialize(rows);
        if (first > 0)
            clubList.ScrollTo(first);
        scrollerFadeGroup.Alpha = 1;
        loadingPanel.ForceStop();
    }
}
