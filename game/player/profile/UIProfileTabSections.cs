using Gridora.Engine;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Player;

/// <summary>The profile's career and trophies tabs, which fill the same list.</summary>
public sealed class UIProfileTabSections : UITabSections
{
    public GenericListAdapter profileList = null!;
    public Group scrollerFadeGroup = null!;
    public UILoadingPanel loadingPanel = null!;
    public EmptyNote emptyNote = null!;

    /// <summary>Hides the trophies until the pending career rewards have been collected.</summary>
    public Node trophyPanel = null!;

    public event Action? OnFocusedTeamDataUpdated;

    /// <summary>The player whose records are listed.</summary>
    public string PlayerId { get; set; } = "";

    /// <summary>That player's team, once it is known.</summary>
    public TeamData? FocusedTeamData { get; private set; }

    public void SetFocusedTeamData(TeamData? team)
    {
        FocusedTeamData = team;
        OnFocusedTeamDataUpdated?.Invoke();
    }

    /// <summary>Shows the list, or a spinner in its place.</summary>
    public void EnableScroller(bool enable)
    {
        scrollerFadeGroup.Alpha = enable ? 1 : 0;
        if (enable)
            loadingPanel.ForceStop();
        else
            loadingPanel.EnableLoading(true);
    }
}
