using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>Tabs that share one list, each with its own header above it.</summary>
public abstract class UICompetitionTabSections : UITabSections
{
    public GenericListAdapter list = null!;
    public UILoadingPanel loadingPanel = null!;
    public Node emptyMessage = null!;

    public LeagueData? FocusedLeagueData { get; private set; }

    public void SetupLeagueData(LeagueData league) => FocusedLeagueData = league;

    /// <summary>Fills the selected tab again, at the same scroll position.</summary>
    public void UpdateLeagueData(LeagueData league)
    {
        SetupLeagueData(league);
        var position = list.FirstVisible;
        ((UICompetitionTab)tabs[SelectedTabIndex]).Fill();
        list.RestorePosition(position);
    }

    /// <summary>Replaces the rows and centres one. Without rows, a short spinner gives way to a message.</summary>
    public void ShowRows(IReadOnlyCollection<IListItemData> rows, int centred = 0)
    {
        list.Initialize(rows);
        list.ScrollTo(Math.Max(0, centred), 0.5f, 0.5f);
        loadingPanel.ForceStop();
        emptyMessage.SetActive(false);
        if (rows.Count == 0)
            loadingPanel.EnableLoading(true, callback: () => emptyMessage.SetActive(true));
    }

    /// <summary>Shows one tab's header and fits the list below it.</summary>
    public void ShowHeader(Node header)
    {
        foreach (var tab in tabs.Cast<UICompetitionTab>())
            tab.header.SetActive(tab.header == header);
        list.Rect.OffsetMax = list.Rect.OffsetMax with { Y = -header.Rect.Height };
    }
}
