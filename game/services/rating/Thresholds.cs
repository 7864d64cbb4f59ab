/*
 * Carries the limits as floats, the type in which InAppReviewFlow keeps its counts.
 */
namespace Gridora.Services;

/// <summary>The limits that <see cref="InAppReviewFlow"/> checks.</summary>
public readonly record struct Thresholds(
    float MinimumPositiveExperiences, float MinimumSessionStarts, float MinimumActiveTimePerSession, float QuestionLimitPerVersion, float MinimumDaysInterval)
{
    /// <summary>
    /// The caller passes the interval because RateSettings holds two of them.
    /// </summary>
    public Thresholds(RateSettings settings, float minimumDaysInterval)
        : this(settings.MinimumPositiveExperiences, settings.MinimumSessionStarts, settings.MinimumActiveTimePerSession, settings.QuestionLimitPerVersion, minimumDaysInterval)
    {
    }
}
