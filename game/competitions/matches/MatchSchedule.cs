using Gridora.Core;
using Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>When a match is played. Every property is evaluated against the game clock when it is read.</summary>
public sealed class MatchSchedule(Schedule schedule)
{
    public DateTime StartDateTime { get; } = DateTimeUtils.ConvertFromIso(schedule.Time);

    public TimeSpan Duration { get; } = TimeSpan.FromSeconds(schedule.DurationInSeconds);

    public DateTime EndDateTime => StartDateTime + Duration;

    public bool HasStarted => Now > StartDateTime;

    public bool HasFinished => Now > EndDateTime;

    public bool IsLive => HasStarted && !HasFinished;

    public bool IsToday => Now.Date == StartDateTime.Date;

    static DateTime Now => DateTimeUtils.GetCurrentTime();

    /// <summary>Whether less than the given number of seconds remains.</summary>
    public bool IsEnding(int seconds) => GetRemainingTimeSeconds() < seconds;

    /// <summary>Negative after the match has ended.</summary>
    public float GetRemainingTimeSeconds() => (float)(EndDateTime - Now).TotalSeconds;

    /// <summary>The start time of day, in the player's regional format.</summary>
    public string GetStartTime() => DateTimeUtils.GetTimeAsString(StartDateTime);

    public string GetEndTime() => DateTimeUtils.GetTimeAsString(EndDateTime);

    public string GetStartDate() => DateTimeUtils.GetDateAsString(StartDateTime);

    public string GetEndDate() => DateTimeUtils.GetDateAsString(EndDateTime);

    public string GetDurationTimeSpan() => DateTimeUtils.ConvertSecondsToStringTimeSpan((long)Duration.TotalSeconds);

    /// <summary>With milliseconds.</summary>
    public string GetRemainingTimeSpan() => DateTimeUtils.ConvertSecondsToStringTimeSpan((double)GetRemainingTimeSeconds());
}
