/*
 * Answers questions about matches, scores and plays for RuleCatalogue and GR_EvaluatorFactory.
 * Nothing is cached: each call reads the managers and the player's team id again. Most
 * team-related answers start from CurrentMatch, which may be null and then gives a negative
 * answer.
 */
using System.Globalization;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using DayType = Varnu.Tournaments.Day.Types.Type;
using LeagueType = Varnu.Tournaments.Match.Types.League.DataOneofCase;

namespace Gridora.Rules;

/// <summary>What rules and activation conditions ask about the matches of the player's team.</summary>
static class MatchFacts
{
    /// <summary>The match that the client is subscribed to, or else is spectating.</summary>
    public static MatchData? CurrentMatch => Managers.Get<MatchesManager>()?.GetMatch("");

    /// <summary>
    /// Unlike CurrentMatch, this and Plays require their manager to exist.
    /// </summary>
    public static MatchesManager Matches => Managers.Get<MatchesManager>()!;

    static ActionsManager Plays => Managers.Get<ActionsManager>()!;

    static string TeamId => PlayerData.UserInfo.TeamId;

    public static bool MyTeamIsWinning()
    {
        if (CurrentMatch is not { } match || !match.IsPlayedBy(TeamId))
            return false;
        // The lead is seen from the first team, so the sign is flipped for the second: at 10 to 14
        // it is -4, and the second team is winning. A tie is false for both.
        var lead = LeadOfFirstTeam();
        return match.SecondTeamId == TeamId ? lead < 0 : lead > 0;
    }

    public static long PointsDifference() => Math.Abs(LeadOfFirstTeam());

    /// <summary>
    /// There is no lower bound on the time left, so a match whose start has passed, but which is
    /// neither live nor finished, also counts.
    /// </summary>
    public static bool AnyIsLiveOrGoingLive(long seconds) => Matches.GetMatches().Exists(match =>
        match.IsLive || (match is MatchScheduleData { HasFinished: false } scheduled && SecondsToStart(scheduled) <= seconds));

    /// <summary>
    /// Here the start must still lie ahead: with 60 seconds, 0 and 60 left hold, but -1 and 61 do
    /// not.
    /// </summary>
    public static bool WillGoLiveWithin(long seconds) =>
        CurrentMatch is MatchScheduleData { IsLive: false, HasFinished: false } match && SecondsToStart(match) is >= 0 and var left && left <= seconds;

    /// <summary>
    /// An id in the list matches if it is contained in the league's translation id; the two need
    /// not be equal. Round-robin leagues are excluded.
    /// </summary>
    public static bool IsMyFinalOf(List<string> leagueIds) =>
        MyFinal() is { MatchLeagueDetails: { LeagueType: not LeagueType.SingleRoundRobin } league } && leagueIds.Exists(league.LeagueTranslationId.Contains);

    public static bool IsInLiveFinal() => MyFinal() is { IsLive: true, MatchLeagueDetails.LeagueType: LeagueType.SingleElimination };

    public static long EndedPlays() => Plays.GetActions<ActionResultData>().Count;

    public static long NotEndedPlays() => Plays.GetActions<ActionScheduleData>().Count;

    public static long NotEndedLosingPlays() => Plays.GetActions<ActionScheduleData>().Count(play =>
    {
        // If the second team isn't the player's, the first is taken as the player's own; spectator
        // plays are excluded below.
        var (own, other) = play.SecondTeam.TeamId == TeamId ? (play.SecondTeam, play.FirstTeam) : (play.FirstTeam, play.SecondTeam);
        return !play.IsSpectatorAction && own.GetCurrentPoints() < other.GetCurrentPoints();
    });

    /// <summary>The day of the main league's match that started last, or of its first match; -1 without one.</summary>
    public static long LeagueMatchDay()
    {
        var matches = Matches.GetMatches(sortedByDate: true).FindAll(match => match.MatchLeagueDetails.LeagueTranslationId == LeagueConfigData.MainLeague);
        // Relies on the sorting by date: with days 3 and 4 started and 5 not, TakeWhile stops at 5
        // and day 4 is current.
        var current = matches.TakeWhile(match => match.HasStarted).LastOrDefault() ?? matches.FirstOrDefault();
        // The day text needs a slash: "5/14" gives 5, while text without one, or no match at all,
        // gives -1. A day that is not a number gives 0.
        if (current?.MatchLeagueDetails.GetLeagueDayString().Split('/') is not [var day, _, ..])
            return -1;
        return int.TryParse(day, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    static MatchData? MyFinal() => CurrentMatch is { MatchLeagueDetails.LeagueDayType: DayType.Final } match && match.IsPlayedBy(TeamId) ? match : null;

    static double SecondsToStart(MatchScheduleData match) => (match.Schedule.StartDateTime - WallClock.Now).TotalSeconds;

    static long LeadOfFirstTeam()
    {
        var score = Matches.GetSubscribedMatchScore();
        // Widening the first score makes the subtraction run in long, so a negative lead is kept.
        return (long)score.FirstTeamScore - score.SecondTeamScore;
    }
}
