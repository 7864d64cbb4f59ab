using Gridora.Core;
using Gridora.Teams;
using UpdateCase = Gridora.Teams.TeamsManager.TeamUpdateCase;

namespace Gridora.Player;

/// <summary>Identifies a team for a widget. If a user id is given, the team is shown only while that player is a member.</summary>
public abstract class TeamDetailData(string id, string userId = "") : BaseData
{
    /// <summary>A placeholder id for a team that is not known yet.</summary>
    public const string PendingId = "init";

    public string Id { get; } = id;

    public string UserId { get; } = userId;
}

/// <summary>
/// Base class of the small widgets that show one attribute of a team, passed in by the screen or requested from the server.
/// </summary>
public abstract class UITeamDetail : UIModule
{
    const UpdateCase Changed = UpdateCase.EditedTeamData | UpdateCase.TeamJoin | UpdateCase.TeamCreate;

    TeamDetailData? team;
    bool isInitialized;

    /// <summary>The shown team does not list the player, perhaps because it was cached before the player joined.</summary>
    bool lacksPlayer;

    /// <summary>Raised when the widget shows its final content, with whether there is a team.</summary>
    public Action<bool>? OnSetupCompleted { get; set; }

    /// <summary>True during <see cref="Setup"/>, so a team that is shown now came from the cache.</summary>
    protected bool IsSettingUp { get; private set; }

    /// <summary>Whether a value that the screen passed in is replaced when the team is edited.</summary>
    protected virtual bool FollowsTeamWhenKnown => false;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    public override void Setup(BaseData? data)
    {
        base.Setup(data);
        Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;
        team = data as TeamDetailData;
        isInitialized = lacksPlayer = false;
        Wait();
        if (team is null)
            return;
        if (ShowKnown(team))
        {
            Complete(true);
            if (FollowsTeamWhenKnown)
                Teams?.OnTeamDataUpdated += OnTeamDataUpdated;
        }
        else if (team.Id.Length == 0)
        {
            if (ShowNoTeam(team))
                Complete(false);
        }
        else if (Teams is { } teams)
        {
            teams.OnTeamDataUpdated += OnTeamDataUpdated;
            IsSettingUp = true;
            if (team.Id != TeamDetailData.PendingId && teams.TryToGetOutdatedTeamData(team.Id, out var known) && !isInitialized)
                Show(known);
            IsSettingUp = false;
            if (lacksPlayer)
                teams.ForceTeamDataUpdate(teams.GetTeamData(team.Id));
        }
    }

    protected abstract void Wait();

    /// <summary>Shows the value passed in by the screen. Returns false if the data has only the team id.</summary>
    protected abstract bool ShowKnown(TeamDetailData data);

    /// <summary>Shows the "no team" state. Returns false if the widget has none for this data.</summary>
    protected abstract bool ShowNoTeam(TeamDetailData data);

    protected abstract void ShowTeam(TeamData found);

    protected override void OnDestroyed() => Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;

    protected void Show(TeamData found)
    {
        var isMember = team is not { UserId.Length: > 0 } || found.IsPartOfThisTeam(team.UserId);
        lacksPlayer = !isMember;
        if (isMember)
            ShowTeam(found);
        else
            ShowNoTeam(team!);
        Complete(isMember);
    }

    protected void Complete(bool hasTeam)
    {
        isInitialized = true;
        OnSetupCompleted?.Invoke(hasTeam);
    }

    void OnTeamDataUpdated(TeamData updated, UpdateCase updateCase)
    {
        if (updated.Id == team?.Id && (!isInitialized || lacksPlayer || (updateCase & Changed) != 0))
            Show(updated);
    }
}
