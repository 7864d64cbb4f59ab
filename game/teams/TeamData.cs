using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Ui;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>A team as last received from the server. An update replaces the instance.</summary>
public sealed class TeamData : ListItemData, IDataUpdatable
{
    /// <summary>Seconds after which the data is stale.</summary>
    const float MaxAge = 90;

    // Placeholder teams, placeholder players and deleted players have longer ids than any real one.
    const int RealTeamIdLength = 40;
    const int RealPlayerIdLength = 36;
    const int DefaultMaxTeamCapacity = 22;

    /// <summary>Creates a placeholder for an unknown team.</summary>
    public TeamData() => Division = (uint)(Managers.Get<DivisionsManager>()?.GetLowerDivision() ?? 0);

    public TeamData(Team team)
    {
        LastUpdate = DateTimeUtils.GetCurrentTime();
        MaxTeamSize = (uint)ConfigurationManager.Handler<GenericsReader>().GetInt("teamMaxCapacity", DefaultMaxTeamCapacity);
        Id = team.Id;
        Name = team.Name;
        Division = team.Division;
        Logo = team.Logo;
        Description = team.Description;
        Country = team.Country;
        Owners = [.. team.Owners];
        Moderators = [.. team.Moderators];
        IsOpen = team.IsOpen;
        MinLevel = team.MinLevel;
        PlayersData = new(team.PlayersData);
        RookiesData = new(team.RookiesData);
        LeagueIDs = [.. team.Leagues.Values];
        PlayerIDs = IdsOf(PlayersData, team.Players);
        RookieIDs = IdsOf(RookiesData, team.Rookies);
    }

    public DateTime LastUpdate { get; set; }

    public string Id { get; } = "";

    public string Name { get; } = "";

    /// <summary>1 is the highest.</summary>
    public uint Division { get; private set; }

    public uint MaxTeamSize { get; }

    public TeamLogo? Logo { get; }

    public string Description { get; } = "";

    public IReadOnlyList<string> PlayerIDs { get; } = [];

    /// <summary>Members who are still in the academy tutorial.</summary>
    public IReadOnlyList<string> RookieIDs { get; } = [];

    public string Country { get; } = "";

    public IReadOnlyList<string> Owners { get; } = [];

    public IReadOnlyList<string> Moderators { get; } = [];

    /// <summary>Whether players can join without approval.</summary>
    public bool IsOpen { get; }

    public uint MinLevel { get; }

    /// <summary>The player's request to join; null if its status has not been requested.</summary>
    public TeamApplicationStatusData? TeamApplicationStatus { get; set; }

    public Dictionary<string, TeamPlayerData> PlayersData { get; } = [];

    public Dictionary<string, TeamPlayerData> RookiesData { get; } = [];

    /// <summary>The leagues and cups it takes part in.</summary>
    public IReadOnlyList<string> LeagueIDs { get; } = [];

    public string LogoName => TeamUtils.GetLogoName(Logo?.Bg ?? 0);

    public bool IsLevelLocked => MinLevel != 0;

    public bool IsRealTeam => Id.Length is > 0 and <= RealTeamIdLength;

    public IEnumerable<string> GetAllPlayerIDs => PlayerIDs.Concat(RookieIDs);

    public IEnumerable<string> GetAllRealPlayersIDs => GetAllPlayerIDs.Where(IsRealPlayer);

    public int GetAllPlayersCount => PlayerIDs.Count + RookieIDs.Count;

    public List<TeamPlayerData> TeamPlayersData => [.. PlayersData.Values];

    public List<TeamPlayerData> TeamRookiesData => [.. RookiesData.Values];

    public int MembersCount => GetAllRealPlayersIDs.Count();

    public bool IsFull => MembersCount >= MaxTeamSize;

    public IEnumerable<TeamPlayerData> GetAllRealPlayers =>
        IsRealTeam ? PlayersData.Values.Concat(RookiesData.Values).Where(player => IsRealPlayer(player.Id)) : [];

    /// <summary>The sum of all members' levels.</summary>
    public int TeamLevel => (int)PlayersData.Values.Concat(RookiesData.Values).Sum(player => player.Level);

    public bool UpdateIsRequired() => PlayersData.Count == 0 || this.HasAge(MaxAge);

    public bool PlayerIsCaptain(string? id) => id is not null && PlayersData.GetValueOrDefault(id) is { IsCaptain: true };

    public bool IsPartOfThisTeam(string? id) => !string.IsNullOrWhiteSpace(id) && GetAllPlayerIDs.Contains(id);

    public bool IsPlayerInTutorial(string id) => RookieIDs.Contains(id);

    public void UpdateDivision(DivisionUpdate update) => Division = update.New;

    public static bool IsRealPlayer(string id) => id.Length is > 0 and <= RealPlayerIdLength;

    /// <summary>Falls back to the plain id list only if there are no player records.</summary>
    static List<string> IdsOf(Dictionary<string, TeamPlayerData> records, IEnumerable<string> list)
    {
        var ids = records.Keys.Where(id => id.Length > 0).ToList();
        return ids.Count > 0 ? ids : [.. list.Where(id => id.Length > 0)];
    }

    public override string ToString() => $"{nameof(TeamData)}\n...\nName: {Name}\nId: {Id}\nDivision: {Division}";
}
