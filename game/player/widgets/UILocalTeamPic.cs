/*
 * Setup and both team events end in Refresh, which reads the joined team anew and draws its crest,
 * so the event arguments are not needed.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;

namespace Gridora.Player;

/// <summary>Shows the crest of the local player's current team.</summary>
public sealed class UILocalTeamPic : UIModule
{
    public Image TeamPic = null!;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    public override void Setup(BaseData? data)
    {
        base.Setup(data);
        Refresh();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Subscribed only while enabled; a change missed in between shows at the next Setup, which
        // autoSetup triggers on enabling.
        Teams?.OnTeamChanged += OnTeamChanged;
        Teams?.OnTeamDataUpdated += OnTeamDataUpdated;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Teams?.OnTeamChanged -= OnTeamChanged;
        Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;
    }

    void OnTeamChanged(TeamData team) => Refresh();

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase) => Refresh();

    void Refresh()
    {
        // Without a team the previous sprite stays.
        if (Teams?.JoinedTeam is { } team)
            TeamPic.Sprite = TeamUtils.GetCrest(team);
    }
}
