/*
 * Loads and saves the review counts as separate shared preferences, one key for each field of
 * Attributes. InAppReviewFlow loads them once when it is created and saves the whole set after
 * each change.
 */
using System.Globalization;
using Gridora.Core;

namespace Gridora.Services;

/// <summary>The counts of one app version. The timestamp is in seconds since 1970 on the local clock.</summary>
record struct Attributes(float CurrentPositiveExperiences, float CurrentSessionStarts, float CurrentShownPopUps, double LastPopUpTimestamp, string Version);

static class InAppReviewPersistence
{
    const string Experiences = "InAppReview_CurrentPositiveExperiences";
    const string Sessions = "InAppReview_CurrentSessionStarts";
    const string Shown = "InAppReview_CurrentShownPopUps";
    const string Timestamp = "InAppReview_LastPopUpTimestamp";
    const string Version = "InAppReview_Version";

    /// <summary>
    /// A missing or unreadable timestamp becomes 0, which reads as a popup long ago.
    /// </summary>
    public static Attributes LoadAttributes() => new(
        PlayerPrefWrapper.GetSharedFloat(Experiences),
        PlayerPrefWrapper.GetSharedFloat(Sessions),
        PlayerPrefWrapper.GetSharedFloat(Shown),
        double.TryParse(PlayerPrefWrapper.GetSharedString(Timestamp), NumberStyles.Float, CultureInfo.InvariantCulture, out var time) ? time : 0,
        PlayerPrefWrapper.GetSharedString(Version));

    public static void SaveAttributes(Attributes attributes)
    {
        PlayerPrefWrapper.SaveSharedFloat(Experiences, attributes.CurrentPositiveExperiences);
        PlayerPrefWrapper.SaveSharedFloat(Sessions, attributes.CurrentSessionStarts);
        PlayerPrefWrapper.SaveSharedFloat(Shown, attributes.CurrentShownPopUps);
        // Stored as text because a float is too coarse: near 1.7 billion seconds its steps are 128
        // seconds wide. The invariant culture keeps the text readable after the device's language
        // changes.
        PlayerPrefWrapper.SaveSharedString(Timestamp, attributes.LastPopUpTimestamp.ToString("G15", CultureInfo.InvariantCulture));
        // The next start compares this with the running version to decide whether the counts still
        // apply.
        PlayerPrefWrapper.SaveSharedString(Version, attributes.Version);
        PlayerPrefWrapper.SaveSharedData();
    }
}
