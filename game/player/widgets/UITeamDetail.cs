using Gridora.Core;
using Gridora.Teams;
using UpdateCase = Gridora.Teams.TeamsManager.TeamUpdateCase;

namespace Gridora.Player;

/// <summary>Names a team to a widget, or the team of a player. Then it is shown only while that player is in it.</summary>
public abstract class TeamDetailData(string id, string userId = "") : BaseData
{
    /// <summary>Stands for a team that will be known soon.</summary>
    public const string ToCome = "init";

    public string Id { get; } = id;

    public string UserId { get; } = userId;
}

/// <summary>Base of the small widgets that show one thing of a team: what the screen knows already, or what the server tells.</summary>
public abstract class UITeamDetail : UIModule
{
    const UpdateCase Changed = UpdateCase.EditedTeamData | UpdateCase.TeamJoin | UpdateCase.TeamCreate;

    TeamDetailData? team;
    bool isInitialized;

    /// <summary>Something is shown now: a team, or that there is none.</summary>
    public Action<bool>? OnSetupCompleted { get; set; }

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    public override void Setup(BaseData? data)
    {
        base.Setup(data);
        Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;
        team = data as TeamDetailData;
        isInitialized = false;
        Wait();
        if (team is null)
            return;
        if (ShowKnown(team))
            Complete(true);
        else if (team.Id.Length == 0)
        {
            if (ShowNoTeam(team))
                Complete(false);
        }
        else if (Teams is { } teams)
        {
            teams.OnTeamDataUpdated += OnTeamDataUpdated;
            if (team.Id != TeamDetailData.ToCome && teams.TryToGetOutdatedTeamData(team.Id, out var known) && !isInitialized)
                Show(known);
        }
    }

    protected abstract void Wait();

    /// <summary>False when the screen knows only which team it is.</summary>
    protected abstract bool ShowKnown(TeamDetailData data);

    /// <summary>False when it can't be said that there is none.</summary>
    protected abstract bool ShowNoTeam(TeamDetailData data);

    protected abstract void ShowTeam(TeamData found);

    protected override void OnDestroyed() => Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;

    void OnTeamDataUpdated(TeamData updated, UpdateCase updateCase)
    {
        if (updated.Id == team?.Id && (!isInitialized || (updateCase & Changed) != 0))
            Show(updated);
    }

    void Show(TeamData found)
    {
        var isMember = team!.UserId.Length == 0 || found.IsPartOfThisTeam(team.UserId);
        if (isMember)
            ShowTeam(found);
        else
            ShowNoTeam(team);
        Complete(isMember);
    }

    void Complete(bool hasTeam)
    {
        isInitialized = true;
        OnSetupCompleted?.Invoke(hasTeam);
    }
}
