using Gridora.Core;
using Gridora.Player;
using Wire = Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>A match that is to come or live, or whose result has not been told yet.</summary>
public sealed class MatchScheduleData(Wire.Match match, MatchSchedule schedule) : MatchData(match)
{
    public MatchSchedule Schedule { get; } = schedule;

    /// <summary>0 to 0 until somebody scores.</summary>
    public MatchScore LiveScore { get; set; } = new(match.LiveScore);

    public override bool HasStarted => Schedule.HasStarted;

    public override bool HasFinished => Schedule.HasFinished;

    public override bool IsLive => Schedule.IsLive;

    public override bool IsWatchable => IsLive || (MatchLeagueDetails.LeagueTranslationId == LeagueConfigData.MainLeague
        ? IsNotAfterNextMatch
        : IsPlayedBy(PlayerData.UserInfo.TeamId) ? Managers.Get<MatchesManager>()?.GetMatch(Id) is not null : IsVisibleDay);

    /// <summary>In the league the days are opened up to the last one that the own team has a match on.</summary>
    bool IsNotAfterNextMatch =>
        Managers.Get<MatchesManager>() is { } matches
        && matches.NextScheduledMatchIsValidForLeague(MatchLeagueDetails.LeagueId, out var next)
        && Schedule.StartDateTime.Date <= next.Date;

    /// <summary>A match of others in a cup is shown from a moment that the server sets.</summary>
    bool IsVisibleDay =>
        FirstTeam is not null && SecondTeam is not null
        && Managers.Get<LeaguesManager>() is { } leagues
        && leagues.TryGetLeagueDayDataOfMatch(Id, MatchLeagueDetails.LeagueId, out var day)
        && DateTimeUtils.GetCurrentTime() >= day.VisibleFrom;

    public bool IsEnding(int seconds) => Schedule.IsEnding(seconds);

    public MatchScoreData ConvertToScore(uint firstTeamScore, uint secondTeamScore) => new(this, new MatchScore(firstTeamScore, secondTeamScore));
}
