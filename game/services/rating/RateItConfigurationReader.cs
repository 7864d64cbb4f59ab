/*
 * Reads the rating limits from the general sheet, with defaults for most keys. The single
 * properties look up the sheet at each access, while the two settings properties build a
 * RateSettings snapshot that GR_RateIt keeps. Legacy and new settings differ only in the sheet
 * keys they read.
 */
using Gridora.Config;
using Gridora.Core;

namespace Gridora.Services;

/// <summary>The rating prompt's keys of the general sheet.</summary>
static class RateItConfigurationReader
{
    public static bool IsEnabled => Sheet.GetBool("rateIsEnabled", true);

    public static int PlayerMinLevel => Sheet.GetInt("ratePlayerMinLevel", 6);

    public static int MinGamesWonSinceStart => Sheet.GetInt("rateMinGamesWonSinceStart", 1);

    /// <summary>
    /// Counts all matches, not only wins, and is used while exactly one popup has been shown in
    /// this version.
    /// </summary>
    public static int MinGamesPlayedSinceFirstPopup => Sheet.GetInt("rateMinGamesPlayedSinceFirstPopup", 6);

    public static int MinGamesWonSinceLastPopup => Sheet.GetInt("rateMinGamesWonSinceLastPopup", 1);

    public static RateSettings LegacySettings => Common with
    {
        MinimumActiveTimePerSession = Sheet.GetFloat("rateMinConnectionTimeSeconds", 20),
        QuestionLimitPerVersion = Sheet.GetInt("rateMaxPopupsPerVersion", 3),
        MinimumSessionStarts = Sheet.GetInt("rateNumMinimumSessionStarts"),
        AndroidInAppReviewMinimumDaysInterval = Sheet.GetInt("androidInAppReviewMinimumDaysInterval"),
    };

    public static RateSettings NewSettings => Common with
    {
        MinimumActiveTimePerSession = Sheet.GetFloat("newRateMinConnectionTimeSeconds", 20),
        QuestionLimitPerVersion = Sheet.GetInt("newRateMaxPopupsPerVersion", 3),
        MinimumSessionStarts = Sheet.GetInt("newRateNumMinimumSessionStarts"),
        AndroidInAppReviewMinimumDaysInterval = Sheet.GetInt("newAndroidInAppReviewMinimumDaysInterval"),
    };

    static GenericsReader Sheet => ConfigurationManager.Handler<GenericsReader>();

    /// <summary>
    /// MinimumPositiveExperiences is not set here or in either variant, so it stays 0 and
    /// InAppReviewFlow asks for no positive experiences. The texts are localized at this moment, so
    /// a snapshot keeps its language.
    /// </summary>
    static RateSettings Common => new()
    {
        WillUseNativePopup = true,
        ShouldUseIOSNativePopup = true,
        Texts = new(Localize("rateit_descr"), Localize("rateit_invite"), Localize("rateit_later"), Localize("rateit_ok")),
    };

    /// <summary>
    /// Falls back to the id itself when there is no manager or no text.
    /// </summary>
    static string Localize([Names(NamesAttribute.Text)] string id) => Managers.Get<LocalizationManager>()?.GetLocalizedText(id) ?? id;
}
