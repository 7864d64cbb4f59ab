/*
 * Keeps a map from player id to name, which ActionNarrationData reads to put names in its
 * sentences. Names come from the local player's own data, team lists, the players of a subscribed
 * or watched match, and newcomers in points pushes. They all go through TryToAddPlayer, so the
 * latest name wins. Nothing here removes an entry, so names outlast the match that brought them. A
 * name must be in the map before a narration is created, because the narration resolves it in its
 * constructor.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;
using Gridora.Teams;
using Wire = Varnu.Tournaments;

namespace Gridora.MatchPlay;

/// <summary>Collects the names of all players met so far, because a narration names its players only by id.</summary>
public sealed class GR_NarrationPlayersDataManager : BaseManager, IDependantModule
{
    readonly Dictionary<string, string> names = [];

    /// <summary>
    /// These are the managers whose events Enable attaches to without a null check, so a new event
    /// source there belongs here too.
    /// </summary>
    public IReadOnlyList<Type> DependenceManagers { get; } =
        [typeof(MatchesManager), typeof(TeamsManager), typeof(MatchSubscriptionManager), typeof(MatchSpectatorManager)];

    static MatchesManager Matches => Managers.Get<MatchesManager>()!;
    static TeamsManager Teams => Managers.Get<TeamsManager>()!;

    public void Enable()
    {
        Matches.OnMatchStarted += OnMatchStarted;
        Teams.OnTeamDataUpdated += OnTeamDataUpdated;
        Managers.Get<MatchSubscriptionManager>()!.OnSubscribedMatchSuccess += OnSubscribed;
        Managers.Get<MatchSpectatorManager>()!.OnSpectateMatchSuccess += CacheMatchPlayers;
    }

    /// <summary>
    /// Mirrors Enable line by line. A handler left out here would stay attached and run twice after
    /// the next Enable.
    /// </summary>
    public void Disable()
    {
        Matches.OnMatchStarted -= OnMatchStarted;
        Teams.OnTeamDataUpdated -= OnTeamDataUpdated;
        Managers.Get<MatchSubscriptionManager>()!.OnSubscribedMatchSuccess -= OnSubscribed;
        Managers.Get<MatchSpectatorManager>()!.OnSpectateMatchSuccess -= CacheMatchPlayers;
    }

    public string? GetPlayerNameById(string id) => names.GetValueOrDefault(id);

    /// <summary>Adds a player or replaces the name. True only for a new player.</summary>
    public bool TryToAddPlayer(string id, string name)
    {
        // Rejecting blanks keeps an empty name from replacing a known one.
        if (id.Length == 0 || name.Length == 0)
            return false;
        // Must be read before the write, which adds the key.
        var isNew = !names.ContainsKey(id);
        names[id] = name;
        return isNew;
    }

    protected override void OnStarted()
    {
        CacheLocalPlayer();
        if (Managers.Get<TeamsManager>()?.JoinedTeam is { } team)
            CacheTeamPlayers(team);
        Network.SubscribeToResponse<ActionEventPointsMessage>(OnPointsReceived);
        GR_PlayerData.OnNicknameUpdateReceived += CacheLocalPlayer;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Network.UnsubscribeFromResponse<ActionEventPointsMessage>(OnPointsReceived);
        GR_PlayerData.OnNicknameUpdateReceived -= CacheLocalPlayer;
    }

    static void OnMatchStarted(string matchId)
    {
        if (Matches.GetMatch(matchId) is not { } match)
            return;
        // No names are read here; OnTeamDataUpdated caches them when team data comes in.
        Teams.RequestTeamData(match.FirstTeamId);
        Teams.RequestTeamData(match.SecondTeamId);
    }

    void CacheLocalPlayer() => TryToAddPlayer(PlayerData.UserInfo.UserId, PlayerData.UserInfo.DisplayName);

    void CacheTeamPlayers(TeamData team)
    {
        foreach (var player in team.PlayersData.Values)
            TryToAddPlayer(player.Id, player.Name);
    }

    void CacheMatchPlayers(Wire.MatchStatus? status)
    {
        // A null status gives an empty sequence, and a missing side is skipped below.
        var sides = status?.Actions.SelectMany(action => new[] { action.Team1, action.Team2 }) ?? [];
        foreach (var player in sides.SelectMany(side => side?.Players ?? []))
            TryToAddPlayer(player.Id, player.Name);
    }

    void OnSubscribed(Wire.SubscribeMatchResponse response) => CacheMatchPlayers(response.SubscribedMatch?.MatchStatus);

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase) => CacheTeamPlayers(team);

    void OnPointsReceived(FromServer message)
    {
        // PlayerData comes only with a new contributor. Other pushes carry just an id, so there is
        // no name to learn.
        if (message.ActionEvent.PointsUpdate.PlayerData is { } player)
            TryToAddPlayer(player.Id, player.Name);
    }
}
