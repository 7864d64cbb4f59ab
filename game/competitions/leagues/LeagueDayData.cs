using Gridora.Core;
using Gridora.Ui;
using Varnu.Tournaments;
using DayType = Varnu.Tournaments.Day.Types.Type;
using Rule = Varnu.Tournaments.Match.Types.League.DataOneofCase;

namespace Gridora.Competitions;

/// <summary>A day of a league or a round of a cup. Several days may fall on one date.</summary>
public sealed class LeagueDayData : ListItemData
{
    public LeagueDayData(Day day, DateTime leagueStart, string leagueName)
    {
        LeagueName = leagueName;
        DayNumber = Math.Max(1, day.Number) - 1;
        // Days without a date of their own are consecutive dates from the league's start.
        DayDate = day.Date.Length > 0 ? DateTimeUtils.ConvertFromIso(day.Date) : leagueStart.AddDays(DayNumber);
        VisibleFrom = DateTimeUtils.ConvertFromIso(day.VisibleFrom);
        LeagueDayType = day.Type;
        foreach (var match in day.Matches)
            if (match.ConvertToClientMatch(out var data))
                DayMatches.Add(data);
    }

    /// <summary>Zero-based; the protocol counts from 1.</summary>
    public uint DayNumber { get; }

    public DateTime DayDate { get; }

    /// <summary>The time from which other teams' matches can be spectated.</summary>
    public DateTime VisibleFrom { get; }

    public List<MatchData> DayMatches { get; } = [];

    public string LeagueName { get; }

    public DayType LeagueDayType { get; }

    public Rule LeagueRuleType => DayMatches.FirstOrDefault()?.MatchLeagueDetails.LeagueType ?? Rule.None;

    public bool IsToday => DayDate.Date == DateTimeUtils.GetCurrentTime().Date;

    public bool ContainsMatch(string matchId) => DayMatches.Exists(match => match.Id == matchId);
}
