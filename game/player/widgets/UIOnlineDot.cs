using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;

namespace Gridora.Player;

/// <summary>The green dot on a player's picture, visible while that player is online.</summary>
public sealed class UIOnlineDot : Component
{
    public Node dot = null!;

    string playerId = "";

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    /// <summary>Follows this player's status from now on.</summary>
    public void Setup(string id)
    {
        playerId = id;
        Refresh();
    }

    protected override void OnEnabled() => Teams?.OnTeamDataUpdated += OnTeamDataUpdated;

    protected override void OnDisabled() => Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase) => Refresh();

    void Refresh() => dot.SetActive(playerId.Length > 0 && (playerId == PlayerData.UserInfo.UserId
        || Teams?.OtherTeams.Prepend(Teams.JoinedTeam).Any(team => team?.PlayersData.GetValueOrDefault(playerId) is { Online: true }) == true));
}
