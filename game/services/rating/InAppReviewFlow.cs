/*
 * Keeps the review limits for one app version and answers whether a request fits them now.
 * RateImplementation creates it at its first start, then reports each return to the foreground,
 * which opens a new session. Each change to the counts goes through Save, so memory and storage
 * stay equal, while the session's start time and shown flag live in memory only.
 */
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Services;

/// <summary>Counts sessions and completed reviews per app version, and decides whether another review may be requested.</summary>
public sealed class InAppReviewFlow
{
    Thresholds thresholds;
    Attributes attributes = InAppReviewPersistence.LoadAttributes();
    DateTime sessionStartedTimeStamp = WallClock.Now;
    bool shownPopUpInSession;

    /// <summary>
    /// The field initializer has already loaded the stored counts. If they belong to another
    /// version they are dropped, and the session started here is then saved as number 1.
    /// </summary>
    public InAppReviewFlow(Thresholds thresholds)
    {
        this.thresholds = thresholds;
        if (attributes.Version != Utils.General.VersionString)
            attributes = new(0, 0, 0, 0, Utils.General.VersionString);
        IncreaseSessionStarts();
    }

    static double Timestamp => (WallClock.Now - DateTime.UnixEpoch).TotalSeconds;

    public void SetThresholds(Thresholds value) => thresholds = value;

    /// <summary>
    /// With a limit of 3, counts 0 to 2 pass and 3 is refused. The first request needs the full
    /// number of positive experiences. Later ones need the day interval and one new experience, or
    /// none if the threshold is 0. Days are fractional: 36 hours are 1.5 days, enough for an
    /// interval of 1 but not of 2.
    /// </summary>
    public bool CanShowRatePopup()
    {
        if (shownPopUpInSession
            || attributes.CurrentShownPopUps >= thresholds.QuestionLimitPerVersion
            || (WallClock.Now - sessionStartedTimeStamp).TotalSeconds < thresholds.MinimumActiveTimePerSession
            || attributes.CurrentSessionStarts < thresholds.MinimumSessionStarts)
            return false;
        if (attributes.CurrentShownPopUps < 1)
            return attributes.CurrentPositiveExperiences >= thresholds.MinimumPositiveExperiences;
        return (Timestamp - attributes.LastPopUpTimestamp) / TimeSpan.SecondsPerDay >= thresholds.MinimumDaysInterval
            && (attributes.CurrentPositiveExperiences >= 1 || thresholds.MinimumPositiveExperiences <= 0);
    }

    public void ExperienceCompleted() => Save(attributes with { CurrentPositiveExperiences = attributes.CurrentPositiveExperiences + 1 });

    public void ResetActiveTime() => sessionStartedTimeStamp = WallClock.Now;

    public void IncreaseSessionStarts()
    {
        shownPopUpInSession = false;
        Save(attributes with { CurrentSessionStarts = attributes.CurrentSessionStarts + 1 });
    }

    /// <summary>
    /// Clearing the experiences makes a later request wait for a new one, where the threshold asks
    /// for any.
    /// </summary>
    public void OnRated()
    {
        shownPopUpInSession = true;
        Save(attributes with { LastPopUpTimestamp = Timestamp, CurrentShownPopUps = attributes.CurrentShownPopUps + 1, CurrentPositiveExperiences = 0 });
    }

    /// <summary>
    /// Session starts and positive experiences are kept, so those limits still see their old
    /// counts.
    /// </summary>
    public void ResetRating()
    {
        shownPopUpInSession = false;
        Save(attributes with { LastPopUpTimestamp = 0, CurrentShownPopUps = 0 });
    }

    void Save(Attributes changed) => InAppReviewPersistence.SaveAttributes(attributes = changed);
}
