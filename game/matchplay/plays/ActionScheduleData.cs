using Gridora.Core;
using Wire = Varnu.Tournaments;

namespace Gridora.MatchPlay;

/// <summary>A play without a result yet: upcoming, running or just over by the game clock.</summary>
public sealed class ActionScheduleData(Wire.Action action, bool isSpectatorAction) : ActionData(action, isSpectatorAction)
{
    public uint DurationInSeconds { get; } = action.Schedule.DurationInSeconds;
    public DateTime StartDateTime { get; } = DateTimeUtils.ConvertFromIso(action.Schedule.Time);

    /// <summary>Whether only the tutorial's script ends it, however long the player pauses. Its end then moves on with the clock.</summary>
    public bool IsScripted { get; init; }

    public DateTime EndDateTime => (IsScripted ? Now : StartDateTime).AddSeconds(DurationInSeconds);

    public override bool HasStarted => Now >= StartDateTime;
    public override bool HasFinished => Now > EndDateTime;
    public override bool IsActive => HasStarted && !HasFinished;

    static DateTime Now => DateTimeUtils.GetCurrentTime();

    public override bool IsEnding(int seconds) => GetRemainingTimeSeconds() < seconds;

    public ActionResultData ConvertToResult(Wire.ActionResultUpdate update) => new(this, update.ActionDeltaScore ?? new());

    /// <summary>Negative after the end.</summary>
    public float GetRemainingTimeSeconds() => (float)(EndDateTime - Now).TotalSeconds;

    public string GetRemainingTimeSpan() => DateTimeUtils.ConvertSecondsToStringTimeSpan((EndDateTime - Now).TotalSeconds);

    public string GetDurationTimeSpan() => DateTimeUtils.ConvertSecondsToStringTimeSpan(DurationInSeconds);

    public string GetStartDate() => DateTimeUtils.GetDateAsString(StartDateTime);

    public string GetEndDate() => DateTimeUtils.GetDateAsString(EndDateTime);

    public string GetStartTime() => DateTimeUtils.GetTimeAsString(StartDateTime);

    public string GetEndTime() => DateTimeUtils.GetTimeAsString(EndDateTime);
}
