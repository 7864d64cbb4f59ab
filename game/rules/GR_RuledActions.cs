/*
 * Turns callbacks from the game's managers, the player data, the shop and the interface into event
 * names, and hands each name to the rule engine through Fire. A handler that has facts to record
 * writes them to RuledActionData before it fires, because the rules run at once and read them
 * there. OnCreated loads the definitions, while OnEnabled and OnStarted connect the sources. The
 * saved state of the pack families and of the finals deal is read as soon as the shared
 * preferences are loaded.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Shop;
using static Gridora.Rules.PromoPacksOfferProductType;

namespace Gridora.Rules;

/// <summary>
/// Maps game events to the named events of the sheet "ruledActions". Events are processed synchronously and never
/// throw. Also owns the state of the promotional packs.
/// </summary>
public sealed class GR_RuledActions : BaseManager
{
    const string PlaytimeUpdated = "playtime_updated";

    /// <summary>
    /// The early and mid season families are both built from this one array, so a change here
    /// reaches both.
    /// </summary>
    static readonly PromoPacksOfferProductType[] seasonPacks = [Motivation, Inspiration, Heroic, Fearless, Dauntless];

    readonly RuledActions ruledActions = new();
    /// <summary>
    /// Levels announced but not yet reached by the profile, oldest first. OnLevelUpdate fills it,
    /// FireReachedLevels drains it and a new session empties it.
    /// </summary>
    readonly Queue<uint> announcedLevels = [];

    public static GR_RuledActions? Instance => Managers.Get<GR_RuledActions>();

    public FinalsSpecialDealPersistence FinalsSpecialDealPersistence { get; } = new();

    public PromoPacksPersistence SuperBallPacksPersistence { get; } = new("ppk_super_ball_packs_data", [Elite, Legends, Pro, Supreme, Overlord]);

    public PromoPacksPersistence EarlySeasonPacksPersistence { get; } = new("ppk_early_season_packs_data", seasonPacks);

    public PromoPacksPersistence MidSeasonPacksPersistence { get; } = new("ppk_mid_season_packs_data", seasonPacks);

    /// <summary>
    /// The order is a priority: if two families are activated, GetActivePromoPacksPersistence
    /// returns the earlier one. A family left out of this list would neither be found there nor
    /// have its data retrieved.
    /// </summary>
    PromoPacksPersistence[] PackFamilies => [SuperBallPacksPersistence, EarlySeasonPacksPersistence, MidSeasonPacksPersistence];

    public bool AreThereActivePromoPacks() => GetActivePromoPacksPersistence() is not null;

    public PromoPacksPersistence? GetActivePromoPacksPersistence() => Array.Find(PackFamilies, family => family.IsActivated);

    /// <summary>Replaces all definitions.</summary>
    public void SetupRulesDictionary(IEnumerable<RuleDefinition>? definitions)
    {
        // Null keeps the current definitions, while an empty sequence removes them all. A lookup
        // lets several rules share one event name.
        if (definitions is not null)
            ruledActions.DefineRulesByEvent(definitions.ToLookup(definition => definition.EventName));
    }

    public void OnAttackButtonClicked() => Fire("attack_button_clicked");

    public void OnActionsPageActionsReceived() => Fire("on_actions_page_actions_received");

    public void OnShopPacksPromoTimerEnd() => Fire("on_shop_packs_promo_timer_end");

    public void OnPromoConfigurationsLoaded() => Fire("promo_configurations_loaded");

    public void OnRateSettingsInit() => Fire("on_rate_settings_init");

    public void OnShowRatePopup() => Fire("on_show_rate_popup");

    public void OnTestEvent() => Fire("test_event");

    public void OnMainPageShown()
    {
        // Adds the time since the last record first, so that playtime rules see the current total.
        RuledActionData.OnMainPageShown();
        Fire(PlaytimeUpdated);
    }

    public void OnSoftPurchase(string purchaseId)
    {
        if (PurchasesConfigurationReader.Get.GetProductData(purchaseId) is { } row)
            OnPurchase(row);
    }

    public void OnVideoAdWatched(bool wasRewarded)
    {
        // An ad that gave no reward neither counts nor fires.
        if (!wasRewarded)
            return;
        // Counted before firing: with 4 ads stored, the rules for this one read 5.
        RuledActionData.OnVideoAdWatched();
        Fire("video_ad_watched");
    }

    internal void OnMatchActionEnded(ActionResultData play) => Fire("on_match_action_ended");

    internal void OnActionsReceived() => Fire("on_actions_received");

    internal void OnMatchEnded(string matchId) => Fire("on_match_ended");

    internal void OnMatchesReceived() => Fire("on_matches_received");

    internal void OnMatchStarted(string matchId) => Fire("on_match_started");

    internal void OnLeaguesReceived(LeagueData league)
    {
        // The main league fires two events, its own and then the general one; other leagues fire
        // only the general one. Its data is stored first for the rules to read.
        if (league.LeagueName == LeagueConfigData.MainLeague)
        {
            RuledActionData.MainLeagueData = league;
            Fire("on_main_league_received");
        }

        Fire("on_leagues_received");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetupRulesDictionary(ConfigurationManager.Handler<RuledActionsReader>().Definitions);
        // If the preferences were loaded before this manager was created, the event subscribed to
        // in OnEnabled has already passed, so its handler is called directly.
        if (PlayerPrefWrapper.IsInitialized)
            OnSharedDataLoaded();
    }

    protected override void OnEnabled()
    {
        SubscribeUntilDisabled(() => PlayerPrefWrapper.OnSharedDataLoaded += OnSharedDataLoaded, () => PlayerPrefWrapper.OnSharedDataLoaded -= OnSharedDataLoaded);
        SubscribeUntilDisabled(() => GameState.OnGameStateStart += OnGameStateStart, () => GameState.OnGameStateStart -= OnGameStateStart);
    }

    protected override void OnStarted()
    {
        // Without a promo or in-app manager, that subscription is skipped and the others are still
        // made.
        GR_PromoManager.Instance?.OnOfferActivatedAction += OnOfferActivation;
        Network.SubscribeToResponse<DisconnectMessage>(OnDisconnectReceived);
        GR_InApps.Instance?.OnPurchaseCompleted += OnPurchase;
        PlayerData.OnUserInfoReceive += OnUserInfoFromSessionState;
        PlayerData.OnUserLevelUp += OnLevelUpdate;
        PlayerData.OnUserSkillUpdate += FireReachedLevels;
    }

    protected override void OnPaused(bool paused)
    {
        // Pausing books the time played, and resuming only moves the starting mark. With the mark
        // at 60 s, a pause at 100 adds 40, and a resume at 400 counts on from 400.
        RuledActionData.OnApplicationPause(paused);
        if (paused)
            Fire("application_paused");
        Fire(PlaytimeUpdated);
    }

    void OnSharedDataLoaded()
    {
        // Until this has run, RuledActionData drops additions to its counters. A repeated call
        // returns early there, but the retrievals below run again.
        RuledActionData.Initialize();
        FinalsSpecialDealPersistence.RetrieveData();
        foreach (var family in PackFamilies)
            family.RetrieveData();
    }

    void OnGameStateStart(BaseState state)
    {
        if (state is not ActionsState)
            return;
        Fire("on_actions_page_shown");
        Fire("on_actions_page_shown_step_1");
        // Covers actions that are already present when the page opens. Without a manager the
        // comparison with null is false, and nothing fires.
        if (Managers.Get<ActionsManager>()?.GetNumberOfActions() > 0)
            OnActionsPageActionsReceived();
    }

    void OnOfferActivation(OfferConfig offer) => Fire("promo_activation");

    void OnDisconnectReceived(FromServer message)
    {
        RuledActionData.OnDisconnection();
        Fire(PlaytimeUpdated);
    }

    void OnUserInfoFromSessionState(UserInfoData info)
    {
        // Levels still waiting from before this session must not fire for the user who has just
        // been loaded.
        announcedLevels.Clear();
        // Sets the user id that the per-user counters need for their keys, so it comes before the
        // event.
        RuledActionData.OnSessionState();
        Fire("session_started");
    }

    void OnLevelUpdate(ClientLevelUp levelUp)
    {
        announcedLevels.Enqueue(levelUp.Level);
        FireReachedLevels(PlayerData.UserSkill);
    }

    /// <summary>The server announces a level before it updates the profile, and the rules must see the new level.</summary>
    void FireReachedLevels(UserSkillData skill)
    {
        // Fires once per level reached. With the profile at 4 and levels 5 and 6 announced,
        // nothing fires until an update; one that brings 6 fires twice, and both times the rules
        // see level 6.
        while (announcedLevels.TryPeek(out var level) && level <= skill.Level)
        {
            // Removed before firing, so a rule that leads back here cannot fire the same level
            // again.
            announcedLevels.Dequeue();
            Fire("level_updated");
        }
    }

    void OnPurchase(InAppPurchase purchase, ProductData row)
    {
        // A restored purchase counts like a new one; other results are ignored.
        if (purchase.result is InAppPurchase.Result.Success or InAppPurchase.Result.Restored)
            OnPurchase(row);
    }

    void OnPurchase(ProductData row)
    {
        // Set ahead of the type check, so a product of another type is remembered too, though it
        // fires nothing.
        RuledActionData.CurrentPurchasedProductID = row.ID;
        var eventName = row.PurchaseType switch
        {
            GR_InApps.TYPE_INAPP => "purchase_completed",
            GR_InApps.SOFT_PURCHASE => "soft_purchase_completed",
            _ => null,
        };
        if (eventName is null)
            return;
        Fire(eventName);
        // The general event comes first, then the one for the product: id "x1" gives
        // "purchase_completed" and then "purchase_completed_x1".
        Fire($"{eventName}_{row.ID}");
    }

    void Fire(string eventName)
    {
        try
        {
            // A failure ends only this event, so a handler that fires two names still reaches the
            // second.
            ruledActions.TryExecuteRulesForEvent(eventName);
        }
        catch (Exception e)
        {
            // A bad row must not break the spin or the purchase that fired the event.
            Log.Error(e, $"Rules of \"{eventName}\"");
        }
    }
}
