using Gridora.Teams;
using static Gridora.Ui.GR_NavigationKeys.GameAreaKey;
using static Gridora.Ui.GR_NavigationKeys.InfoKey;

namespace Gridora.Ui;

public sealed partial class GR_NavigationManager
{
    /// <summary>The club that the player is about to move to, by an own application or by the invitation in an inbox item.</summary>
    public void SetTransferTeamData(TeamData? team, bool isApply, string? notificationId = null)
    {
        SetInteraction(INFO, SELECTED_TEAM_INFO, team);
        SetInteraction(INFO, SELECTED_TEAM_STATUS, isApply);
        SetInteraction(INFO, SELECTED_TEAM_NOTIFICATION, notificationId);
    }

    public TeamData? GetSelectedTransferTeamInfo() => GetInteraction<TeamData>(INFO, SELECTED_TEAM_INFO);

    public bool GetSelectedTransferTeamStatus() => GetInteraction<bool>(INFO, SELECTED_TEAM_STATUS);

    public string? GetSelectedTransferTeamNotificationId() => GetInteraction<string>(INFO, SELECTED_TEAM_NOTIFICATION);
}
