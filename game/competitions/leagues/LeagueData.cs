using Gridora.Core;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;
using Varnu.Tournaments;
using Info = Varnu.Tournaments.LeagueInfo.InfoOneofCase;

namespace Gridora.Competitions;

/// <summary>A league, cup or ranking of the player's team, as last received from the server.</summary>
public abstract class LeagueData : ListItemData
{
    protected LeagueData(League league)
    {
        Id = league.Id;
        Division = league.Division;
        StartDate = DateTimeUtils.ConvertFromIso(league.StartDate);
        EndDate = DateTimeUtils.ConvertFromIso(league.EndDate);
        LeagueName = league.LeagueName.Length > 0 ? league.LeagueName : NameReplacement;
        Days = [.. league.Days.Select(day => new LeagueDayData(day, StartDate, LeagueName))];
        Ranks = [.. league.Ranks.Select(rank => new TeamRankData(rank))];
        CupLogoCode = league.LeagueLogo?.Logo;
        Qualified = league.LeagueInfo?.Qualified ?? false;
        DescriptionHeaderId = league.LeagueInfo?.InfoCase ?? Info.None;
        Season = league.Season;
    }

    public string Id { get; protected init; }

    /// <summary>The key of the league's configuration.</summary>
    public string LeagueName { get; }

    /// <summary>Whether the player's team takes part.</summary>
    public bool Qualified { get; }

    public uint Division { get; }

    public DateTime StartDate { get; }

    public DateTime EndDate { get; }

    public List<LeagueDayData> Days { get; }

    public List<TeamRankData> Ranks { get; }

    /// <summary>The kind of information that the banner shows; it selects the heading.</summary>
    public Info DescriptionHeaderId { get; }

    /// <summary>The id of the trophy.</summary>
    public string? CupLogoCode { get; }

    public uint Season { get; }

    protected virtual string NameReplacement => "leagues_mainleague";

    public MatchData? GetLeagueMatchData(string matchId) => Days.SelectMany(day => day.DayMatches).FirstOrDefault(match => match.Id == matchId);

    public LeagueDayData? GetLeagueDayDataForMatch(string matchId) => matchId.Length == 0 ? null : Days.Find(day => day.ContainsMatch(matchId));

    public bool HasSubscribedTeam(string teamId) => Ranks.Exists(rank => rank.TeamId == teamId);

    public bool HasSubscribedTeam(TeamData team) => HasSubscribedTeam(team.Id);

    public List<TeamRankData> GetOrderedRanks() => [.. Ranks.OrderBy(rank => rank.Rank)];
}

/// <summary>The main league, which has a standings table and includes every team.</summary>
public sealed class MainLeagueData(League league) : LeagueData(league)
{
    readonly uint currentRank = Math.Max(1, league.LeagueInfo?.CurrentRanking ?? 0);

    /// <summary>
    /// The rank of the player's team: from the standings, which server events keep current, or else the rank that came with the
    /// league.
    /// </summary>
    public uint CurrentRanking => Ranks.Find(rank => rank.TeamId.Length > 0 && rank.TeamId == PlayerData.UserInfo.TeamId)?.Rank ?? currentRank;
}

/// <summary>A knock-out cup.</summary>
public sealed class BowlLeagueData : LeagueData
{
    public BowlLeagueData(League league) : base(league)
    {
        var info = league.LeagueInfo;
        (DescriptionBodyId, IsDate) = info switch
        {
            not { Qualified: true } => ("menu_notqualified", false),
            { StartOn.Length: > 0 } when !HasEnded => (info.StartOn, true),
            { InfoCase: Info.NextMatch } when !HasEnded && LeagueExtensions.GetDayTranslationId(info.NextMatch.ToString()) is { Length: > 0 } round => (round, false),
            { Winner: true } => ("menu_winner", false),
            _ => (GetLastRound(), false),
        };
    }

    /// <summary>The text id of the team's status in the cup; null if it never played.</summary>
    public string? DescriptionBodyId { get; }

    /// <summary>Whether <see cref="DescriptionBodyId"/> holds the start date, in the protocol's format, instead of a text id.</summary>
    public bool IsDate { get; }

    bool HasEnded => EndDate < DateTimeUtils.GetCurrentTime();

    string? GetLastRound()
    {
        var day = Days.FindLast(day => day.DayMatches.Exists(match => match is { FirstTeam: not null, SecondTeam: not null } && match.IsPlayedBy(PlayerData.UserInfo.TeamId)));
        if (day is null)
            return null;
        return LeagueExtensions.GetDayTranslationId(day.LeagueDayType.ToString()) is { Length: > 0 } text ? text : "ended_label";
    }
}

/// <summary>The team's rank among all teams and within its division. Not a competition of its own.</summary>
public sealed class WorldLeagueData : LeagueData
{
    public const string WorldTitle = "leagues_worldranking";
    public const string DivisionsTitle = "leagues_divisionranking";
    public const Info DivisionsHeaderId = Info.CurrentRanking;

    public WorldLeagueData(League league) : base(league)
    {
        // Each player has one world ranking, which is looked up by the player's id.
        Id = PlayerData.UserInfo.UserId;
        var ranking = league.LeagueInfo.WorldRanking;
        WorldRankings = [.. ranking.WorldRanking.Select(rank => new CompetitionWorldData(rank))];
        DivisionRankings = [.. ranking.DivisionRanking.Select(rank => new CompetitionDivisionData(rank))];
        ReigningRankings = [.. ranking.ReigningChampions.Select(rank => new CompetitionReigningData(rank))];
        WorldRank = ranking.TeamWorldRank?.Rank_ ?? 0;
        DivisionRank = ranking.TeamDivisionRank?.Rank_ ?? 0;
    }

    public List<CompetitionWorldData> WorldRankings { get; private set; }

    public List<CompetitionDivisionData> DivisionRankings { get; private set; }

    public List<CompetitionReigningData> ReigningRankings { get; }

    public uint WorldRank { get; private set; }

    public uint DivisionRank { get; private set; }

    /// <summary>The server sends no such rank; the list of champions always starts at the top.</summary>
    public uint ReigningRank => 1;

    protected override string NameReplacement => "rankings_world";

    /// <summary>Applies the values that the update contains and keeps the rest. False if it contains none.</summary>
    public bool UpdateData(LeagueEvent.Types.ScoreboardRegistered update)
    {
        WorldRank = update.TeamWorldRank?.Rank_ ?? WorldRank;
        DivisionRank = update.TeamDivisionRank?.Rank_ ?? DivisionRank;
        if (update.WorldRanking.Count > 0)
            WorldRankings = [.. update.WorldRanking.Select(rank => new CompetitionWorldData(rank))];
        if (update.DivisionRanking.Count > 0)
            DivisionRankings = [.. update.DivisionRanking.Select(rank => new CompetitionDivisionData(rank))];
        return update is not { TeamWorldRank: null, TeamDivisionRank: null, WorldRanking.Count: 0, DivisionRanking.Count: 0 };
    }
}
