using Gridora.Core;
using Gridora.Player;
using Wire = Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>A match that is upcoming or live, or whose result has not arrived yet.</summary>
public sealed class MatchScheduleData(Wire.Match match, MatchSchedule schedule) : MatchData(match)
{
    public MatchSchedule Schedule { get; } = schedule;

    /// <summary>0 to 0 until somebody scores.</summary>
    public MatchScore LiveScore { get; } = new(match.LiveScore);

    public override bool HasStarted => Schedule.HasStarted;

    public override bool HasFinished => Schedule.HasFinished;

    public override bool IsLive => Schedule.IsLive;

    public override bool IsWatchable => IsLive || (MatchLeagueDetails.LeagueTranslationId == LeagueConfigData.MainLeague
        ? IsNotAfterNextMatch
        : IsPlayedBy(PlayerData.UserInfo.TeamId) ? Managers.Get<MatchesManager>()?.GetMatch(Id) is not null : IsVisibleDay);

    /// <summary>League matches can be viewed up to the day of the last scheduled match of the player's team.</summary>
    bool IsNotAfterNextMatch =>
        Managers.Get<MatchesManager>() is { } matches
        && matches.NextScheduledMatchIsValidForLeague(MatchLeagueDetails.LeagueId, out var next)
        && Schedule.StartDateTime.Date <= next.Date;

    /// <summary>Other teams' cup matches become visible at a time set by the server.</summary>
    bool IsVisibleDay =>
        FirstTeam is not null && SecondTeam is not null
        && Managers.Get<LeaguesManager>() is { } leagues
        && leagues.TryGetLeagueDayDataOfMatch(Id, MatchLeagueDetails.LeagueId, out var day)
        && DateTimeUtils.GetCurrentTime() >= day.VisibleFrom;

    public bool IsEnding(int seconds) => Schedule.IsEnding(seconds);

    public MatchScoreData ConvertToScore(uint firstTeamScore, uint secondTeamScore) => new(this, new MatchScore(firstTeamScore, secondTeamScore));
}
