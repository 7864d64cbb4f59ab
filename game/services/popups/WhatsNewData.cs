using Gridora.Config;
using Gridora.Core;
using Gridora.Player;

namespace Gridora.Services;

/// <summary>An announcement that is shown once per device. All bounds are inclusive; 0 and an empty date mean no bound.</summary>
public sealed class WhatsNewData(IEntryParser row)
{
    public const string PREFS_KEY = "whats_new_";

    public string Id { get; } = row.GetString("id");

    public (int Min, int Max) ClientVersions { get; } = (row.GetInt("minClientVersion"), row.GetInt("maxClientVersion"));

    public (int Min, int Max) ConfigVersions { get; } = (row.GetInt("minConfigVersion"), row.GetInt("maxConfigVersion"));

    public (int Min, int Max) PlayerLevels { get; } = (row.GetInt("minPlayerLevel"), row.GetInt("maxPlayerLevel"));

    public string StartDate { get; } = row.GetString("startDate");

    public string EndDate { get; } = row.GetString("endDate");

    /// <summary>A text id, like the description and the action text.</summary>
    public string Title { get; } = row.GetString("title");

    public string Description { get; } = row.GetString("description");

    public string ActionText { get; } = row.GetString("actionText");

    public LinkDestinationPage Action { get; } = row.GetString("action") switch
    {
        "competitions" => LinkDestinationPage.Competitions,
        "actions" => LinkDestinationPage.Actions,
        "notifications" => LinkDestinationPage.Notifications,
        "club" => LinkDestinationPage.Club,
        _ => LinkDestinationPage.None,
    };

    public bool IsActive() =>
        PlayerPrefWrapper.GetSharedInt(PREFS_KEY + Id) != 1
        && IsWithin(Managers.Get<GR_VersionManager>()?.ClientVersion ?? 0, ClientVersions)
        && (Managers.Get<ConfigurationManager>() is not { } configuration || IsWithin(configuration.GetLocalVersion(), ConfigVersions))
        && (StartDate.Length == 0 || DateTimeUtils.ConvertFromIso(StartDate) <= DateTimeUtils.GetCurrentTime())
        && (EndDate.Length == 0 || DateTimeUtils.ConvertFromIso(EndDate) >= DateTimeUtils.GetCurrentTime())
        && IsWithin(PlayerData.UserSkill.Level, PlayerLevels);

    public void SaveToPrefs()
    {
        PlayerPrefWrapper.SaveSharedInt(PREFS_KEY + Id, 1);
        PlayerPrefWrapper.SaveSharedData();
    }

    static bool IsWithin(long value, (int Min, int Max) range) => (range.Min == 0 || value >= range.Min) && (range.Max == 0 || value <= range.Max);
}
