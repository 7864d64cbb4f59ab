using Varnu.Tournaments;
using DayType = Varnu.Tournaments.Day.Types.Type;
using Rule = Varnu.Tournaments.Match.Types.League.DataOneofCase;

namespace Gridora.Competitions;

/// <summary>The competition that a match belongs to, and which day or round of it the match is.</summary>
public sealed class MatchLeagueDetails
{
    readonly (uint Day, uint Last) date = (1, 1);

    public MatchLeagueDetails(Match.Types.League? league)
    {
        if (league is null)
            return;
        LeagueId = league.Id;
        LeagueTranslationId = league.Name;
        LeagueType = league.DataCase;
        switch (LeagueType)
        {
            case Rule.SingleMatch:
                LeagueDayType = DayType.Final;
                break;
            case Rule.SingleRoundRobin:
                LeagueDayType = DayType.League;
                date = (league.SingleRoundRobin.Day, league.SingleRoundRobin.Last);
                break;
            case Rule.SingleElimination:
                LeagueDayType = league.SingleElimination.Type;
                date = (league.SingleElimination.RoundOf, 1);
                break;
        }
    }

    public string LeagueId { get; } = "";

    /// <summary>The protocol name, such as "main_league", which is the key of the league's configuration.</summary>
    public string LeagueTranslationId { get; } = "";

    public Rule LeagueType { get; }

    public DayType LeagueDayType { get; } = DayType.Rest;

    public bool IsFirstMatch => date.Day == 1;

    /// <summary>Such as "3/9" in a league; the size of the round in a cup.</summary>
    public string GetLeagueDayString() => LeagueType == Rule.SingleRoundRobin ? $"{date.Day}/{date.Last}" : $"{date.Day}";
}
