using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.Rules;

/// <summary>The facts that rules read and no other feature keeps. Each counter exists for the device and for the current user.</summary>
public static class RuledActionData
{
    const string PPREFS_KEY_FIRST_SESSION_TIMESTAMP = "FirstSessionTimestamp";
    const string PPREFS_KEY_COUNTER_PREFIX = "RuledActions_";

    static bool isInitialized;
    static long firstSessionTimestamp;
    static float lastRecordedSessionSeconds;
    static string currentUserId = "";

    static RuledActionData() => Statics.OnReset(() =>
    {
        (isInitialized, firstSessionTimestamp, lastRecordedSessionSeconds, currentUserId) = (false, 0, 0, "");
        (CurrentPurchasedProductID, MainLeagueData) = (null, null);
    });

    /// <summary>The catalogue id of the last purchase in this run.</summary>
    public static string? CurrentPurchasedProductID { get; set; }

    public static LeagueData? MainLeagueData { get; set; }

    public static long SecondsFromInstallation => (long)UnixTimeHelper.Now - firstSessionTimestamp;

    /// <summary>Call it when the shared preferences have been loaded.</summary>
    public static void Initialize()
    {
        if (isInitialized)
            return;
        isInitialized = true;
        firstSessionTimestamp = PlayerPrefWrapper.GetSharedLong(PPREFS_KEY_FIRST_SESSION_TIMESTAMP, 0);
        if (firstSessionTimestamp != 0)
            return;
        firstSessionTimestamp = (long)UnixTimeHelper.Now;
        PlayerPrefWrapper.SaveSharedLong(PPREFS_KEY_FIRST_SESSION_TIMESTAMP, firstSessionTimestamp);
        PlayerPrefWrapper.SaveSharedData();
    }

    public static void OnSessionState()
    {
        currentUserId = PlayerData.UserInfo.UserId;
        UpdatePlaytime();
    }

    /// <summary>Time spent minimised is not playtime, and neither is the machine's sleep.</summary>
    public static void OnApplicationPause(bool paused)
    {
        if (paused)
            UpdatePlaytime();
        else
            lastRecordedSessionSeconds = Time.RealNow;
    }

    public static void OnMainPageShown() => UpdatePlaytime();

    public static void OnDisconnection() => UpdatePlaytime();

    public static void OnVideoAdWatched() => AddToCounter(CounterType.WatchedVideoAds, 1);

    public static float GetCounter(CounterType type, bool ofUser) => KeyOf(type, ofUser) is { } key ? PlayerPrefWrapper.GetSharedFloat(key, 0) : 0;

    public static void AddToCounter(CounterType type, float amount)
    {
        // The stored totals are unknown until the preferences are loaded, and a write would replace them.
        if (!isInitialized)
            return;
        foreach (var key in new[] { KeyOf(type, ofUser: true), KeyOf(type, ofUser: false) }.OfType<string>())
            PlayerPrefWrapper.SaveSharedFloat(key, PlayerPrefWrapper.GetSharedFloat(key, 0) + amount);
        PlayerPrefWrapper.SaveSharedData();
    }

    static void UpdatePlaytime()
    {
        var now = Time.RealNow;
        AddToCounter(CounterType.TotalPlaytimeSeconds, now - lastRecordedSessionSeconds);
        lastRecordedSessionSeconds = now;
    }

    /// <summary>Null for a user's counter before the first session.</summary>
    static string? KeyOf(CounterType type, bool ofUser) =>
        !ofUser ? PPREFS_KEY_COUNTER_PREFIX + type : currentUserId.Length > 0 ? $"{PPREFS_KEY_COUNTER_PREFIX}{currentUserId}_{type}" : null;
}
