/*
 * Translates logins, level-ups, page and popup changes, purchases and match ends into event texts,
 * which all leave through the private Publish method to PromoManager. OnStarted hooks the player
 * and UI events until the manager is disabled, while Enable and Disable hook the match manager.
 * The static Trigger methods hold no state of their own and can also be called directly, as
 * GR_PromoManager does at session start. The one piece of state is the last announced level, which
 * OnUserLevelUp maintains and a new session clears.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Publishes game events as promotion events. Campaign data refers to these texts; "$" stands for a value.</summary>
public sealed class GR_PromoEvents : BaseManager, IDependantModule
{
    /// <summary>
    /// The value can stand in front as well: TriggerStartEvent("spring") publishes
    /// "spring_START_EVENT".
    /// </summary>
    public const string EVENT_SPECIFIC_ACTIVATE_PROMO = "$_START_EVENT";
    public const string EVENT_SPECIFIC_RESET_PROMO = "$_RESET_EVENT";
    public const string EVENT_SESSION_STARTED = "SESSION_STARTED";
    public const string EVENT_USER_LOGGED_IN = "USER_LOGGED_IN";
    public const string EVENT_USER_LOGGED_IN_AS_GUEST = "USER_LOGGED_IN_AS_GUEST";
    public const string EVENT_USER_LOGGED_IN_AS_FACEBOOK = "USER_LOGGED_IN_AS_FACEBOOK";
    public const string EVENT_USER_LOGGED_IN_AS_APPLE = "USER_LOGGED_IN_AS_APPLE";
    public const string EVENT_USER_LOGGED_IN_AS_GOOGLE = "USER_LOGGED_IN_AS_GOOGLE";
    public const string EVENT_USER_LOGGED_IN_IN_COUNTRY_CODE_X = "USER_LOGGED_IN_IN_COUNTRY_$";
    public const string EVENT_PLAYER_LEVEL_UP = "PLAYER_LEVEL_UP";
    public const string EVENT_PLAYER_LEVEL_UP_NUMBER = "PLAYER_LEVEL_UP_$";
    public const string EVENT_PLAYER_EVEN_LEVEL_UP = "PLAYER_EVEN_LEVEL_UP";
    public const string EVENT_PLAYER_ODD_LEVEL_UP = "PLAYER_ODD_LEVEL_UP";
    public const string EVENT_IS_PAYING_USER = "IS_PAYING_USER";
    public const string EVENT_IS_NONPAYING_USER = "IS_NONPAYING_USER";
    public const string EVENT_GENERIC_IN_APP_PURCHASE = "IN_APP_PURCHASE";
    public const string EVENT_SPECIFIC_IN_APP_PURCHASE = "IN_APP_PURCHASE_$";
    public const string EVENT_GENERIC_VIRTUAL_CURRENCY_PURCHASE = "VIRTUAL_CURRENCY_PURCHASE";
    public const string EVENT_SPECIFIC_VIRTUAL_CURRENCY_PURCHASE = "VIRTUAL_CURRENCY_PURCHASE_$";
    public const string EVENT_GENERIC_ENTER_SHOP = "ENTER_SHOP";
    public const string EVENT_GENERIC_LEAVE_SHOP = "LEAVE_SHOP";
    public const string EVENT_ENTER_HOME = "ENTER_HOME";
    public const string EVENT_LEAVE_HOME = "LEAVE_HOME";
    public const string EVENT_ACQUISITION_POPUP_SHOWN = "ACQUISITION_POPUP_SHOWN";
    public const string EVENT_ACQUISITION_POPUP_CLOSED = "ACQUISITION_POPUP_CLOSED";
    /// <summary>
    /// The text of these four popup events itself begins with "EVENT_", unlike the others. Campaign
    /// data matches the text, so evening it out would break the campaigns that use it.
    /// </summary>
    public const string EVENT_LEVEL_UP_POPUP_SHOWN = "EVENT_LEVEL_UP_POPUP_SHOWN";
    public const string EVENT_LEVEL_UP_POPUP_CLOSED = "EVENT_LEVEL_UP_POPUP_CLOSED";
    public const string EVENT_LEVEL_LEADERBOARD_POPUP_SHOWN = "EVENT_LEVEL_LEADERBOARD_POPUP_SHOWN";
    public const string EVENT_LEVEL_LEADERBOARD_POPUP_CLOSED = "EVENT_LEVEL_LEADERBOARD_POPUP_CLOSED";
    public const string EVENT_MATCH_ENDED = "MATCH_ENDED";

    /// <summary>The server announces several levels in a row before it updates the stored one.</summary>
    uint lastAnnouncedLevel;

    /// <summary>
    /// Names the manager whose OnMatchEnded event Enable and Disable use.
    /// </summary>
    public IReadOnlyList<Type> DependenceManagers => [typeof(MatchesManager)];

    /// <summary>
    /// GR_PromoManager calls this once the engine exists for the new user and PlayerData is filled,
    /// because the country and payer events read from it.
    /// </summary>
    public static void TriggerSessionStateEvents()
    {
        Publish(EVENT_SESSION_STARTED);
        Publish(EVENT_USER_LOGGED_IN);
        // A missing manager, a missing login flow or a source not listed here gives null, and then
        // just the general login event goes out.
        var loginKind = Managers.Get<StartupFlowManager>()?.LoginFlow?.CurrentIdSource switch
        {
            IdSource.Guest => EVENT_USER_LOGGED_IN_AS_GUEST,
            IdSource.Facebook => EVENT_USER_LOGGED_IN_AS_FACEBOOK,
            IdSource.Apple => EVENT_USER_LOGGED_IN_AS_APPLE,
            IdSource.Google => EVENT_USER_LOGGED_IN_AS_GOOGLE,
            _ => null,
        };
        if (loginKind is not null)
            Publish(loginKind);
        Publish(EVENT_USER_LOGGED_IN_IN_COUNTRY_CODE_X, PlayerData.UserInfo.CountryCode);
        Publish(PlayerData.UserInfo.IsPremium ? EVENT_IS_PAYING_USER : EVENT_IS_NONPAYING_USER);
    }

    /// <summary>Announces each level above the stored one, or the stored one itself if it is already the new level.</summary>
    public static void TriggerLevelUpEvents(uint newLevel, uint alreadyAnnounced = 0)
    {
        var stored = PlayerData.UserSkill.Level;
        // With stored level 5 and new level 7, the loop announces 6 and 7. If the stored level is
        // already 7, it starts at 7 instead of 8, so that the level-up is not lost. With 6 already
        // announced, Math.Max starts it at 7. A new level below the stored one announces nothing.
        for (var level = Math.Max(alreadyAnnounced + 1, newLevel == stored ? newLevel : stored + 1); level <= newLevel; level++)
        {
            Publish(EVENT_PLAYER_LEVEL_UP);
            Publish(EVENT_PLAYER_LEVEL_UP_NUMBER, $"{level}");
            // Level 7 thus gives three events: PLAYER_LEVEL_UP, PLAYER_LEVEL_UP_7 and
            // PLAYER_ODD_LEVEL_UP.
            Publish(level % 2 == 1 ? EVENT_PLAYER_ODD_LEVEL_UP : EVENT_PLAYER_EVEN_LEVEL_UP);
        }
    }

    public static void TriggerMainPageEnterEvent() => Publish(EVENT_ENTER_HOME);

    public static void TriggerMainPageLeaveEvent() => Publish(EVENT_LEAVE_HOME);

    public static void TriggerShopEnterEvent() => Publish(EVENT_GENERIC_ENTER_SHOP);

    public static void TriggerShopLeaveEvent() => Publish(EVENT_GENERIC_LEAVE_SHOP);

    public static void TriggerLevelUpPopupEvent(bool shown) => Publish(shown ? EVENT_LEVEL_UP_POPUP_SHOWN : EVENT_LEVEL_UP_POPUP_CLOSED);

    public static void TriggerLevelLeaderboardPopupEvent(bool shown) =>
        Publish(shown ? EVENT_LEVEL_LEADERBOARD_POPUP_SHOWN : EVENT_LEVEL_LEADERBOARD_POPUP_CLOSED);

    public static void TriggerAcquisitionPopupEvent(bool shown) => Publish(shown ? EVENT_ACQUISITION_POPUP_SHOWN : EVENT_ACQUISITION_POPUP_CLOSED);

    /// <summary>A purchase that the server has not validated brought no goods, and must not end an offer.</summary>
    public static void TriggerPurchaseEvents(InAppPurchase? purchase)
    {
        // Null publishes nothing. A restored purchase counts like a new one. The header is cut
        // from the id because the overload below looks products up by their catalogue id.
        if (purchase is not null)
            TriggerPurchaseEvents(
                purchase is { validationIsSuccessful: true, result: InAppPurchase.Result.Success or InAppPurchase.Result.Restored },
                InAppManager.RemoveProductIdHeader(purchase.fullProductId));
    }

    public static void TriggerPurchaseEvents(bool successful, string purchaseId)
    {
        // The order matters: the configuration manager is checked before the catalogue is read. A
        // product that the catalogue does not know publishes nothing.
        if (!successful || Managers.Get<ConfigurationManager>() is null || PurchasesConfigurationReader.Get.GetProductData(purchaseId) is not { } row)
            return;
        // A store purchase also announces a paying user, since the session may have started with
        // IS_NONPAYING_USER. A soft purchase does not, and any other purchase type is silent.
        if (row.PurchaseType == GR_InApps.TYPE_INAPP)
        {
            Publish(EVENT_IS_PAYING_USER);
            Publish(EVENT_GENERIC_IN_APP_PURCHASE);
            Publish(EVENT_SPECIFIC_IN_APP_PURCHASE, row.ID);
        }
        else if (row.PurchaseType == GR_InApps.SOFT_PURCHASE)
        {
            Publish(EVENT_GENERIC_VIRTUAL_CURRENCY_PURCHASE);
            Publish(EVENT_SPECIFIC_VIRTUAL_CURRENCY_PURCHASE, row.ID);
        }
    }

    public static void TriggerStartEvent(string promoId) => Publish(EVENT_SPECIFIC_ACTIVATE_PROMO, promoId);

    public static void TriggerResetEvent(string promoId) => Publish(EVENT_SPECIFIC_RESET_PROMO, promoId);

    /// <summary>
    /// Does nothing without a match manager. Each call adds one more subscription, so calls must be
    /// paired with Disable, or a match end is published more than once.
    /// </summary>
    public void Enable() => Managers.Get<MatchesManager>()?.OnMatchEnded += OnMatchEnded;

    public void Disable() => Managers.Get<MatchesManager>()?.OnMatchEnded -= OnMatchEnded;

    protected override void OnStarted()
    {
        // This fires before the new user's data is processed, so the level memory is cleared
        // before any level-up of that session is counted.
        SubscribeUntilDisabled(() => PlayerData.OnBeforeProcessUserInfo += OnNewSession, () => PlayerData.OnBeforeProcessUserInfo -= OnNewSession);
        SubscribeUntilDisabled(() => PlayerData.OnUserLevelUp += OnUserLevelUp, () => PlayerData.OnUserLevelUp -= OnUserLevelUp);
        SubscribeUntilDisabled(() => UIWrapper.OnMainPageShown += TriggerMainPageEnterEvent, () => UIWrapper.OnMainPageShown -= TriggerMainPageEnterEvent);
        SubscribeUntilDisabled(() => UIWrapper.OnMainPageHidden += TriggerMainPageLeaveEvent, () => UIWrapper.OnMainPageHidden -= TriggerMainPageLeaveEvent);
        SubscribeUntilDisabled(() => UIWrapper.OnPopupShown += OnPopupShown, () => UIWrapper.OnPopupShown -= OnPopupShown);
        SubscribeUntilDisabled(() => UIWrapper.OnPopupHidden += OnPopupHidden, () => UIWrapper.OnPopupHidden -= OnPopupHidden);
    }

    /// <summary>
    /// Replaces every "$" in the name. A name without one ignores the value, and a name with one
    /// needs a value, or the text ends in a bare underscore, as in "IN_APP_PURCHASE_".
    /// </summary>
    static void Publish(string eventName, string value = "") => PromoManager.Publish(eventName.Replace("$", value));

    /// <summary>
    /// Without this, a user at level 3 who follows one announced up to 9 would get no level-up
    /// events until level 10.
    /// </summary>
    void OnNewSession() => lastAnnouncedLevel = 0;

    void OnUserLevelUp(ClientLevelUp levelUp)
    {
        // The old value must be passed before it is overwritten. If the server sends 6 and then 7
        // while 5 is stored, the first call publishes 6, and the second starts at 7 instead of
        // repeating 6.
        TriggerLevelUpEvents(levelUp.Level, lastAnnouncedLevel);
        lastAnnouncedLevel = levelUp.Level;
    }

    /// <summary>
    /// The match id is dropped, because the event text has no place for a value.
    /// </summary>
    static void OnMatchEnded(string matchId) => Publish(EVENT_MATCH_ENDED);

    static void OnPopupShown(UIPopup? popup)
    {
        // The type test is also false for null, so a null popup publishes nothing.
        if (popup is UIShopPopup)
            TriggerShopEnterEvent();
    }

    static void OnPopupHidden(UIPopup popup)
    {
        // The level popup is handled here for closing alone. Its shown event comes through
        // TriggerLevelUpPopupEvent(true), not through OnPopupShown.
        if (popup is UIShopPopup)
            TriggerShopLeaveEvent();
        else if (popup is UILevelProgressionPopup)
            TriggerLevelUpPopupEvent(shown: false);
    }
}
