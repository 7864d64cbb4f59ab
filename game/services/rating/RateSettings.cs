namespace Gridora.Services;

/// <summary>The limits on how often a <see cref="RateImplementation"/> may ask for a rating.</summary>
public sealed record RateSettings
{
    public bool WillUseNativePopup { get; init; }

    public RateTexts Texts { get; init; }

    /// <summary>In seconds.</summary>
    public float MinimumActiveTimePerSession { get; init; }

    public int QuestionLimitPerVersion { get; init; }

    public int MinimumSessionStarts { get; init; }

    /// <summary>Applies to the rate popup only.</summary>
    public float MinimumDaysInterval { get; init; }

    public int MinimumPositiveExperiences { get; init; }

    public bool ShouldUseIOSNativePopup { get; init; }

    public int AndroidInAppReviewMinimumDaysInterval { get; init; }
}
