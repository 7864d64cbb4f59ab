using Gridora.Core;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>The tabs of the three rankings.</summary>
public sealed class UIWorldDivisionTabSections : UICompetitionTabSections
{
    /// <summary>Lists a ranking, centred on the player's team, and stores its title for the info popup.</summary>
    public void ShowRanking(IEnumerable<CompetitionRankData>? ranking, string titleId)
    {
        var rows = ranking?.ToList() ?? [];
        Managers.Get<GR_NavigationManager>()?.SetSelectedWorldTitleId(titleId);
        ShowRows(rows, rows.FindLastIndex(row => row.TeamId == PlayerData.UserInfo.TeamId));
    }
}
