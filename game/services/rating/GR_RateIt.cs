/*
 * Decides when the player may be asked for a rating, and keeps the counters behind that decision.
 * Match and slot events raise counters and flags. When the main page or another caller asks for a
 * prompt, one set of conditions is checked together with the server and sheet switches and the
 * implementation's own limits. An accepted request goes to the implementation, which answers
 * through the popup callbacks, and the first of these clears the counters. Nothing can be shown
 * before user info arrives, because only then does the implementation get its limits.
 */
using Gridora.Analytics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Rules;

namespace Gridora.Services;

/// <summary>
/// Counts the events that make a good moment to ask for a rating. Configured rules choose between the legacy conditions (won
/// matches) and the new ones (a spin in this run).
/// </summary>
public sealed class GR_RateIt : BaseManager, RateManagerDeleagate
{
    /// <summary>The only stored value that survives a new app version.</summary>
    public const string KeyHasEverSeenOne = "rate_ever_seen_one";

    /// <summary>
    /// Null until OnCreated picks the platform variant. The methods that use it do not check for
    /// that.
    /// </summary>
    RateImplementation implementation = null!;
    RateSettings? rateSettings;
    int numPopupsShownInCurrentVersion;
    int gamesPlayedWithRewardCollected;
    int gamesWonWithRewardCollected;
    bool hasEverSeenOnePopup;
    /// <summary>
    /// Kept in memory only, so after a restart the legacy conditions need a new win even when
    /// enough wins are stored.
    /// </summary>
    bool hasWonLastGame;
    bool forcedCondition;
    /// <summary>
    /// Stays false until the first session message of this run, which blocks prompts until the
    /// server has answered.
    /// </summary>
    bool rateIsEnabledOnServer;
    bool newRateFlowSlotRolledInSession;

    /// <summary>The conditions stay true until the implementation reports, and the home page may ask twice in one frame.</summary>
    bool isNoticePending;

    public static GR_RateIt? Instance => Managers.Get<GR_RateIt>();

    public static string VersionString => Utils.General.VersionString;

    /// <summary>
    /// Becomes true as soon as a request is accepted, before the popup reports that it appears.
    /// </summary>
    public bool IsShowingPopup { get; private set; }

    /// <summary>
    /// The version is part of the key, so a new app version finds no stored value and starts from
    /// zero. The two keys below work the same way.
    /// </summary>
    static string KeyNumShown => "rate_num_shown_version_" + VersionString;

    static string KeyGamesPlayed => "rate_games_played" + VersionString;

    static string KeyGamesWon => "rate_victories_counters" + VersionString;

    static bool IsInTutorial => Managers.Get<ITutorial>() is { IsInProgress: true };

    public static bool WillUseAndroidInAppReview() => Utils.Android.ApiLevel > 20;

    public void Initialize() => implementation.StartWithDelegate(this);

    /// <summary>New settings reach the implementation at the next <see cref="Initialize"/>.</summary>
    public void InitLegacySettings() => rateSettings = RateItConfigurationReader.LegacySettings;

    public void InitNewSettings() => rateSettings = RateItConfigurationReader.NewSettings;

    /// <summary>
    /// Falls back to the legacy settings if no Init method has run. The result is kept, so later
    /// sheet changes are not seen until an Init method runs again.
    /// </summary>
    public RateSettings GetSettings() => rateSettings ??= RateItConfigurationReader.LegacySettings;

    public void SetNativeLogsEnabled(bool isEnabled) => implementation.SetLogsEnabled(isEnabled);

    public bool RateIsEnabled() => rateIsEnabledOnServer && RateItConfigurationReader.IsEnabled;

    /// <summary>Lets the configured rules decide which conditions to check.</summary>
    public void ShowPopupOnConditions() => GR_RuledActions.Instance?.OnShowRatePopup();

    public void ShowPopupOnConditions(string id)
    {
        if (CanShow(ConditionsAreMet()))
            TriggerRatePopup(id);
    }

    public void ShowPopupOnLegacyConditions()
    {
        if (CanShow(ConditionsAreMet()))
            TriggerRatePopup();
    }

    public void ShowPopupOnNewConditions()
    {
        if (CanShow(NewConditionsAreMet()))
            TriggerRatePopup();
    }

    /// <summary>
    /// The inner assignment runs first. A refused request clears isNoticePending, but the |= leaves
    /// IsShowingPopup true if a popup is already up.
    /// </summary>
    public void TriggerRatePopup() => IsShowingPopup |= isNoticePending = implementation.ShowRatePopup();

    public void TriggerRatePopup(string id) => IsShowingPopup |= isNoticePending = implementation.ShowRatePopupWithId(id);

    /// <summary>
    /// With the sheet defaults, a level 6 player needs one win before the first popup. After
    /// exactly one popup the played count is used instead, so six matches are needed, the last of
    /// them won. From the second popup on, wins count again.
    /// </summary>
    public bool ConditionsAreMet() => forcedCondition
        || (PlayerData.UserSkill.Level >= RateItConfigurationReader.PlayerMinLevel && hasWonLastGame && (numPopupsShownInCurrentVersion == 1
            ? gamesPlayedWithRewardCollected >= GetGamesPlayedThreshold()
            : gamesWonWithRewardCollected >= GetGamesWonThreshold()));

    public bool NewConditionsAreMet() => forcedCondition || newRateFlowSlotRolledInSession;

    public int GetGamesPlayedThreshold() => RateItConfigurationReader.MinGamesPlayedSinceFirstPopup;

    public int GetGamesWonThreshold() =>
        numPopupsShownInCurrentVersion > 0 ? RateItConfigurationReader.MinGamesWonSinceLastPopup : RateItConfigurationReader.MinGamesWonSinceStart;

    /// <summary>
    /// A loss clears hasWonLastGame but keeps the win count. After a win and a loss the counters
    /// are 2 played and 1 won, and the conditions fail until the next win.
    /// </summary>
    public void OnMatchRewardCollected(bool won)
    {
        if (IsInTutorial)
            return;
        gamesPlayedWithRewardCollected++;
        gamesWonWithRewardCollected += won ? 1 : 0;
        hasWonLastGame = won;
        SaveCounters();
    }

    /// <summary>
    /// Both ids are ignored. The tutorial check is made here and not in OnSlotRolled, so a direct
    /// call to that method counts even during the tutorial.
    /// </summary>
    public void OnActionPlayed(string? matchId, string? actionId)
    {
        if (!IsInTutorial)
            OnSlotRolled();
    }

    public void OnSlotRolled() => newRateFlowSlotRolledInSession = true;

    public void InvalidateRateFlags() => forcedCondition = newRateFlowSlotRolledInSession = false;

    public void ResetCounters()
    {
        (hasWonLastGame, gamesPlayedWithRewardCollected, gamesWonWithRewardCollected) = (false, 0, 0);
        SaveCounters();
    }

    /// <summary>
    /// Has no effect outside development builds. The flag holds until InvalidateRateFlags clears
    /// it.
    /// </summary>
    public void ForceCondition() => forcedCondition |= Utils.General.IsDevelopmentBuild;

    /// <summary>
    /// Skips CanShow and leaves isNoticePending alone.
    /// </summary>
    public void CheatShowPopUp() => implementation.ShowRatePopup();

    public void CheatResetRating() => implementation.Flow?.ResetRating();

    /// <summary>
    /// Starts the count again for the next prompt. ResetCounters ends with SaveSharedData, so it
    /// has to come after the popup count and the ever-seen flag are written. The timeout stays off
    /// until PopupDidDisappearBehaviour turns it on again.
    /// </summary>
    public void PopupWillAppearBehaviour()
    {
        (IsShowingPopup, isNoticePending) = (true, false);
        PlayerPrefWrapper.SaveSharedInt(KeyNumShown, ++numPopupsShownInCurrentVersion);
        if (!hasEverSeenOnePopup)
            PlayerPrefWrapper.SaveSharedInt(KeyHasEverSeenOne, 1);
        hasEverSeenOnePopup = true;
        InvalidateRateFlags();
        ResetCounters();
        SetTimeout(false);
    }

    public void PopupDidAppearBehaviour() { }

    public void PopupWillDisappearBehaviour() => IsShowingPopup = false;

    public void PopupDidDisappearBehaviour()
    {
        IsShowingPopup = false;
        SetTimeout(true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        implementation = WillUseAndroidInAppReview() ? Node.Add<AndroidInAppReviewImplementation>() : Node.Add<CApiRateImplementation>();
    }

    protected override void OnStarted()
    {
        Managers.Get<UIStateDetector>()?.RegisterAction("MainPage", ShowPopupOnConditions);
        Network.SubscribeUntilDisabled<CreateSessionMessage>(this, (FromServer _) => rateIsEnabledOnServer = true);
        SubscribeUntilDisabled(() => PlayerData.OnUserInfoReceive += OnUserInfoReceive, () => PlayerData.OnUserInfoReceive -= OnUserInfoReceive);
    }

    /// <summary>Leaving the game for the store's sheet must not count as time in the background.</summary>
    static void SetTimeout(bool isEnabled)
    {
        if (WillUseAndroidInAppReview())
            Network.GetMessage<TimeoutStateMessage>()?.Send(isEnabled);
    }

    /// <summary>
    /// The implementation's answer is false until Initialize has run, because its flow does not
    /// exist before that.
    /// </summary>
    bool CanShow(bool conditionsAreMet) => conditionsAreMet && !isNoticePending && RateIsEnabled() && implementation.CanShowRatePopup();

    /// <summary>
    /// The order matters: the rules get the chance to select settings before Initialize reads them
    /// through GetSettings. The other way round, the implementation would start with the previous
    /// limits.
    /// </summary>
    void OnUserInfoReceive(UserInfoData info)
    {
        gamesPlayedWithRewardCollected = PlayerPrefWrapper.GetSharedInt(KeyGamesPlayed, 0);
        gamesWonWithRewardCollected = PlayerPrefWrapper.GetSharedInt(KeyGamesWon, 0);
        numPopupsShownInCurrentVersion = PlayerPrefWrapper.GetSharedInt(KeyNumShown, 0);
        hasEverSeenOnePopup = PlayerPrefWrapper.GetSharedInt(KeyHasEverSeenOne, 0) > 0;
        GR_RuledActions.Instance?.OnRateSettingsInit();
        Initialize();
    }

    void SaveCounters()
    {
        PlayerPrefWrapper.SaveSharedInt(KeyGamesPlayed, gamesPlayedWithRewardCollected);
        PlayerPrefWrapper.SaveSharedInt(KeyGamesWon, gamesWonWithRewardCollected);
        PlayerPrefWrapper.SaveSharedData();
    }
}
