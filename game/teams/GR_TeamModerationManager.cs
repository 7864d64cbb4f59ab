using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>
/// The player's role in the joined team, and what a captain may do. The server answers a request with a team update that goes to
/// all members, or not at all.
/// </summary>
public sealed class GR_TeamModerationManager : BaseManager
{
    /// <summary>The values match the protocol's.</summary>
    public enum Role { Captain, Moderator, Player }

    public sealed record ChangeRoleSubjectData(string SubjectId, Role OldRole, Role NewRole);

    readonly List<string> playersToUpdate = [];

    /// <summary>Raised with the player id and the previous role.</summary>
    public event Action<string, Role>? OnPlayerTeamPromotedToCaptain;

    /// <summary>Raised with the id of the player who requested the change.</summary>
    public event Action<string, ChangeRoleSubjectData>? OnPlayerTeamRoleChanged;

    public event Action? OnTeamInformationEdited;

    /// <summary>Raised with the players whose cached profiles the captain's own requests have outdated.</summary>
    public event Action<IReadOnlyList<string>>? OnObsoletePlayersDataStored;

    /// <summary>Raised when the local player was kicked.</summary>
    public event Action? OnPlayerKicked;

    public event Action? OnTeammateKicked;

    public bool PlayerIsCaptain => PlayerHasPermissions(Role.Captain);

    /// <summary>True for captains too.</summary>
    public bool PlayerIsModerator => PlayerHasPermissions(Role.Captain, Role.Moderator);

    static TeamData? JoinedTeam => Managers.Get<TeamsManager>()?.JoinedTeam;

    public Role RetrieveLocalPlayerRole()
    {
        var id = PlayerData.UserInfo.UserId;
        return JoinedTeam is not { } team ? Role.Player
            : team.Owners.Contains(id) ? Role.Captain
            : team.Moderators.Contains(id) ? Role.Moderator
            : Role.Player;
    }

    public bool PlayerHasPermissions(params Role[] roles) => roles.Contains(RetrieveLocalPlayerRole());

    public void RequestPlayerKick(string playerId)
    {
        if (!PlayerIsCaptain)
            return;
        Network.GetMessage<KickPlayerMessage>()?.Send(playerId);
        StoreObsoletePlayer(playerId);
    }

    public void RequestPlayerRoleChange(string playerId, Role role)
    {
        if (!PlayerIsCaptain)
            return;
        Network.GetMessage<ChangePlayerRoleMessage>()?.Send(playerId, (ChangePlayerRole)role);
        StoreObsoletePlayer(playerId);
    }

    /// <summary>An empty name, a null description and logo 0 leave those unchanged.</summary>
    public void RequestTeamInformationEdit(string? name, string? description, uint logo, bool isOpen, uint minLevel)
    {
        if (!PlayerIsCaptain || JoinedTeam is not { } team)
            return;
        var changes = new List<UpdateTeamData>();
        if (!string.IsNullOrEmpty(name))
            changes.Add(new() { Name = name });
        if (description is not null)
            changes.Add(new() { Description = description });
        if (logo > 0)
            changes.Add(new() { Logo = new() { Bg = logo, Fg = logo } });
        if (isOpen != team.IsOpen)
            changes.Add(new() { IsOpen = isOpen });
        if (minLevel != team.MinLevel)
            changes.Add(new() { MinLevel = minLevel });
        Network.GetMessage<EditTeamDetailsMessage>()?.Send(team.Id, changes);
    }

    protected override void OnStarted()
    {
        Subscribe<KickPlayerMessage>(OnKick);
        Subscribe<ChangePlayerRoleMessage>(OnRoleChanged);
        Subscribe<EditTeamDetailsMessage>(_ => OnTeamInformationEdited?.Invoke());
    }

    /// <summary>Passes on only the updates of the joined team, also before its data has arrived.</summary>
    void Subscribe<T>(Action<TeamUpdate> handler) where T : TeamModerationMessage => Network.SubscribeUntilDisabled<T>(this, message =>
    {
        if (message.TeamEvent.TeamUpdate is { Team.Id.Length: > 0 } update && update.Team.Id == PlayerData.UserInfo.TeamId)
            handler(update);
    });

    void OnKick(TeamUpdate update)
    {
        if (new TeamData(update.Team).IsPartOfThisTeam(PlayerData.UserInfo.UserId))
            OnTeammateKicked?.Invoke();
        else
            OnPlayerKicked?.Invoke();
        InvokeObsoletePlayersDataStoredEvent();
    }

    void OnRoleChanged(TeamUpdate update)
    {
        var subject = new ChangeRoleSubjectData(update.SubjectId, (Role)update.OldRole, (Role)update.NewRole);
        OnPlayerTeamRoleChanged?.Invoke(update.RequesterId, subject);
        if (subject is { OldRole: not Role.Captain, NewRole: Role.Captain })
            OnPlayerTeamPromotedToCaptain?.Invoke(subject.SubjectId, subject.OldRole);
        InvokeObsoletePlayersDataStoredEvent();
    }

    void StoreObsoletePlayer(string playerId)
    {
        if (!playersToUpdate.Contains(playerId))
            playersToUpdate.Add(playerId);
    }

    void InvokeObsoletePlayersDataStoredEvent()
    {
        if (playersToUpdate.Count == 0)
            return;
        OnObsoletePlayersDataStored?.Invoke([.. playersToUpdate]);
        playersToUpdate.Clear();
    }
}
