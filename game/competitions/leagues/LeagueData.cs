using Gridora.Core;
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
    public virtual Info DescriptionHeaderId { get; }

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
