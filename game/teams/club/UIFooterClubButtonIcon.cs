using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.Teams;

/// <summary>Shows the crest of the player's team on the footer's club button, in place of the plain icon.</summary>
public sealed class UIFooterClubButtonIcon : Component
{
    public Image image = null!;
    public Node plainIcon = null!;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    protected override void OnEnabled()
    {
        Teams?.OnTeamDataUpdated += OnTeamDataUpdated;
        Show(Teams?.JoinedTeam);
    }

    protected override void OnDisabled() => Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;

    /// <summary>Joining or changing the team raises this event too.</summary>
    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        if (team.Id == PlayerData.UserInfo.TeamId)
            Show(team);
    }

    void Show(TeamData? team)
    {
        image.Sprite = team is null ? null : TeamUtils.GetCrest(team);
        image.Node.SetActive(image.Sprite is not null);
        plainIcon.SetActive(image.Sprite is null);
    }
}
