using Gridora.Core;
using Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>When a match is played. Every answer is by the game clock, at the moment of the question.</summary>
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

    /// <summary>Whether fewer seconds than that are left.</summary>
    public bool IsEnding(int seconds) => GetRemainingTimeSeconds() < seconds;

    /// <summary>Below zero after the end.</summary>
    public float GetRemainingTimeSeconds() => (float)(EndDateTime - Now).TotalSeconds;

    /// <summary>The time of day, as it is written where the player lives.</summary>
    public string GetStartTime() => DateTimeUtils.GetTimeAsString(StartDateTime);
}
