using System.Collections;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Shop;

namespace Gridora.SeasonPass;

/// <summary>
/// The season pass: a timed track of ranks that the player passes by gathering points, with a prize on each rank. The server owns the
/// status. The start-up scene waits until the seasons' art is loaded.
/// </summary>
public sealed partial class GR_SeasonManager : Component, IDependantModule, IMandatorySetup
{
    /// <summary>The id of the row that stands in for seasons that the sheet lacks.</summary>
    public const string DefaultSeasonId = "0";

    const float BundleWaitSeconds = 12;

    static GR_SeasonManager? instance;

    Routine? bundleWait;

    static GR_SeasonManager() => Statics.OnReset(() => instance = null);

    public Action<IMandatorySetup>? OnSetupCompleted { get; set; }

    public IReadOnlyList<Type> DependenceManagers => [typeof(LibrariesManager), typeof(ConfigurationManager), typeof(GR_InApps)];

    public GR_SeasonBundleDataHolder BundleHolder { get; } = new();

    /// <summary>Whether the season is configured, its art is loaded, and the player's level unlocks it.</summary>
    public bool CurrentSeasonIsValid => GetBundleData() is not null && PlayerData.UserSkill.Level >= GetConfigurationData()!.LevelLock;

    public bool IsVisible => CurrentSeasonIsValid && State != SeasonState.INACTIVE;

    public bool IsActive => CurrentSeasonIsValid && State == SeasonState.ACTIVE;

    public bool IsOnExtendedPeriod => CurrentSeasonIsValid && State == SeasonState.EXTENDED;

    /// <summary>The current season's ranks by number; empty without a season.</summary>
    public IReadOnlyDictionary<int, GR_SeasonProgressionConfigData> Ranks =>
        GetConfigurationData()?.Progression ?? new Dictionary<int, GR_SeasonProgressionConfigData>();

    static SeasonPassReader Reader => ConfigurationManager.Handler<SeasonPassReader>();

    public static GR_SeasonManager? Get() => instance.Alive() ? instance : null;

    public static GR_SeasonConfigData? GetSeasonDataByPackageId(string packageName) => Reader.Seasons.Values.FirstOrDefault(season => season.Package == packageName);

    public static string? GetSeasonIdByPackageName(string packageName) => GetSeasonDataByPackageId(packageName)?.ID;

    public GR_SeasonConfigData? GetConfigurationData()
    {
        if (SeasonId.Length == 0)
            return null;
        var season = Reader.Seasons.GetValueOrDefault(SeasonId) ?? Reader.Seasons.GetValueOrDefault(DefaultSeasonId);
        season?.ID = SeasonId;
        return season;
    }

    /// <summary>The current season's art; null while it is not loaded.</summary>
    public GR_SeasonBundleData? GetBundleData() => GetConfigurationData() is { Package.Length: > 0 } season ? BundleHolder.GetSeasonData(season.Package) : null;

    /// <summary>Whether points that were earned in the given season count now.</summary>
    public bool CountsPointsOf(string seasonId) => IsActive && seasonId == SeasonId;

    public void Enable()
    {
        Reader.OnSeasonPassConfigParsed += OnConfigFileReady;
        FollowPurchases();
    }

    public void Disable()
    {
        Reader.OnSeasonPassConfigParsed -= OnConfigFileReady;
        UnfollowPurchases();
    }

    protected override void OnCreated()
    {
        instance = this;
        BundleHolder.OnAllBundlesDeclared += _ => bundleWait ??= StartRoutine(LimitBundleWait());
        BundleHolder.OnAllBundlesLoaded += () =>
        {
            Stop(bundleWait);
            OnSetupCompleted?.Invoke(this);
        };
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<GetSeasonTrackMessage>(OnSeasonTrackReceived);
        Network.SubscribeToResponse<SeasonTrackClaimMessage>(OnClaimReplyReceived);
        PlayerData.OnBeforeProcessUserInfo += OnBeforeProcessUserInfo;
        PlayerData.OnCreateSessionDataProcessed += OnCreateSessionDataProcessed;
        PlayerData.OnUserLevelUp += OnUserLevelUp;
    }

    protected override void OnDestroyed()
    {
        Network.UnsubscribeFromResponse<GetSeasonTrackMessage>(OnSeasonTrackReceived);
        Network.UnsubscribeFromResponse<SeasonTrackClaimMessage>(OnClaimReplyReceived);
        PlayerData.OnBeforeProcessUserInfo -= OnBeforeProcessUserInfo;
        PlayerData.OnCreateSessionDataProcessed -= OnCreateSessionDataProcessed;
        PlayerData.OnUserLevelUp -= OnUserLevelUp;
    }

    void OnConfigFileReady()
    {
        RetriveProgressionData();
        BundleHolder.DeclareBundles(Reader.Seasons.Values);
    }

    /// <summary>Reads the current season's ranks, unless it has them already.</summary>
    void RetriveProgressionData()
    {
        if (GetConfigurationData() is { Progression.Count: 0 } season)
            season.Progression = ConfigurationManager.Handler<SeasonRanksReader>().ParseSeasonRanks(season.SeasonRankConfigurationId);
    }

    IEnumerator LimitBundleWait()
    {
        yield return Wait.Seconds(BundleWaitSeconds);
        BundleHolder.IgnoreBundlesAndProceed();
    }
}
