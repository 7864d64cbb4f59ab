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

    /// <summary>The listed team. It differs from the selected club once a popup above the page has shown another one.</summary>
    public string TeamId { get; set; } = "";

    /// <summary>Shows a spinner in place of the list.</summary>
    public void ShowLoading()
    {
        scrollerFadeGroup.Alpha = 0;
        loadingPanel.EnableLoading(true);
    }

    public void ShowRows(IReadOnlyCollection<IListItemData> rows, bool keepPosition)
    {
        if (keepPosition)
            clubList.Reload(rows);
        else
            clubList.Initialize(rows);
        scrollerFadeGroup.Alpha = 1;
        loadingPanel.ForceStop();
    }
}
