/*
 * Registers, by the class names used in rule rows, factories for the actions that a row can run.
 * The static constructor fills Actions once, before its first use; the lambdas run only when an
 * action is executed, so managers and stores are looked up at that moment. Pack families and the
 * finals deal pair two effects: they publish promotion events for the offers named in the row, and
 * they update a persistence object held by GR_RuledActions. A missing GR_RuledActions skips the
 * store update, whereas calls through "Instance!" need their component to exist.
 */
using Gridora.Analytics;
using Gridora.Core;
using Gridora.Promotions;
using Gridora.Services;

namespace Gridora.Rules;

/// <summary>Every action that the column "ruleAction" may name.</summary>
public static class ActionCatalogue
{
    const string PPREFS_KEY_ONE_TIME_EVENT_PREFIX = "ppk_adj_onetime_";

    static ActionCatalogue()
    {
        Add<string>("TestAction", _ => { });
        Add<string>("TriggerPromoActivationAction", GR_PromoEvents.TriggerStartEvent);
        Add<string>("TriggerPromoResetAction", GR_PromoEvents.TriggerResetEvent);
        Add<string>("PreloadPromoVisualAction", visual => GR_PromoManager.Instance!.PreloadPromoVisual(visual));
        Add<string>("SendAdjustEventAction", SendAdjustEvent);
        Add<string>("SendAdjustEventOneTimeAction", SendAdjustEventOnce);
        Add("RateInitLegacySettings", () => GR_RateIt.Instance!.InitLegacySettings());
        Add("RateInitNewSettings", () => GR_RateIt.Instance!.InitNewSettings());
        Add("RateShowPopupLegacy", () => GR_RateIt.Instance!.ShowPopupOnLegacyConditions());
        Add("RateShowPopupNew", () => GR_RateIt.Instance!.ShowPopupOnNewConditions());
        AddPackFamily("EarlySeason", () => GR_RuledActions.Instance?.EarlySeasonPacksPersistence);
        AddPackFamily("MidSeason", () => GR_RuledActions.Instance?.MidSeasonPacksPersistence);
        AddPackFamily("SuperBall", () => GR_RuledActions.Instance?.SuperBallPacksPersistence);
        Add("ResetMidSeasonPacksData", () => GR_RuledActions.Instance?.MidSeasonPacksPersistence.ClearData());
        Add("ResetSuperBallPacksData", () => GR_RuledActions.Instance?.SuperBallPacksPersistence.ClearData());
        AddFinalsDeal();
    }

    /// <summary>
    /// The initializer runs before the body of the static constructor, so the factory already
    /// exists when the first Add is called.
    /// </summary>
    public static NotAbstractTypesFactory<RuleAction> Actions { get; } = new();

    static FinalsSpecialDealPersistence? Deal => GR_RuledActions.Instance?.FinalsSpecialDealPersistence;

    /// <summary>
    /// Builds the class names from the family: "EarlySeason" yields "InitializeEarlySeasonPacks",
    /// "TriggerActivationOfEarlySeasonPacks", "ResetEarlySeasonPacksShop" and
    /// "SetEarlySeasonPacksBought". The store is passed as a function because GR_RuledActions may
    /// not exist yet when the catalogue is filled.
    /// </summary>
    static void AddPackFamily(string family, Func<PromoPacksPersistence?> store)
    {
        Add<long>($"Initialize{family}Packs", lastMatchDay => store()?.InitializeData((int)lastMatchDay));
        Add<List<string>>($"TriggerActivationOf{family}Packs", offers =>
        {
            // A missing store, missing data or an expired promotion ends the action before an
            // event is published, so no offer starts without a store that records it.
            if (store() is not { Data: not null, IsExpired: false } packs)
                return;
            ForEachOffer(offers, GR_PromoEvents.TriggerStartEvent);
            packs.SetPromoAsActive();
        });
        Add<List<string>>($"Reset{family}PacksShop", offers =>
        {
            // The events below are published even if there is no store to clear.
            store()?.ClearData();
            ForEachOffer(offers, GR_PromoEvents.TriggerResetEvent);
        });
        Add<string>($"Set{family}PacksBought", name =>
        {
            // Parsing is case-sensitive. A name that is not a product type marks nothing as
            // bought, but the data is still saved.
            if (Enum.TryParse(name, out PromoPacksOfferProductType type))
                store()?.SetProductAsBought(type);
            else
                store()?.SaveData();
        });
    }

    static void AddFinalsDeal()
    {
        Add("InitializeFinalsSpecialDealData", () => Deal?.InitializeData());
        Add("SetFinalsSpecialDealBought", () => Deal?.SetPromoAsBought());
        Add("SaveCurrentMatchIdForFinalsSpecialDeal", FinalsSpecialDealPersistence.SaveCurrentMatchId);
        Add<string>("TriggerActivationOfFinalsSpecialDeal", offer =>
        {
            // The single name is wrapped in a list to reuse the filter for empty names; the deal
            // is marked active even if the name was empty.
            ForEachOffer([offer], GR_PromoEvents.TriggerStartEvent);
            Deal?.SetPromoAsActive();
        });
        Add<List<string>>("ResetFinalsSpecialDeal", offers =>
        {
            Deal?.ClearData();
            ForEachOffer(offers, GR_PromoEvents.TriggerResetEvent);
        });
    }

    static void SendAdjustEvent(string eventName) => GR_Adjust.Instance!.TrackEvent(GR_Adjust.Instance.GetEventToken(eventName));

    /// <summary>Once per device, whichever account is signed in.</summary>
    static void SendAdjustEventOnce(string eventName)
    {
        // The event name is part of the key, so each event has its own flag: "purchase" is stored
        // under "ppk_adj_onetime_purchase".
        var key = PPREFS_KEY_ONE_TIME_EVENT_PREFIX + eventName;
        if (PlayerPrefWrapper.GetSharedInt(key, 0) != 0)
            return;
        SendAdjustEvent(eventName);
        // The flag is written after sending, so if sending throws, it stays unset and the next
        // execution tries again.
        PlayerPrefWrapper.SaveSharedInt(key, 1);
        PlayerPrefWrapper.SaveSharedData();
    }

    /// <summary>
    /// Drops empty names first and keeps the order: ["a", "", "b"] publishes "a", then "b".
    /// </summary>
    static void ForEachOffer(List<string> names, Action<string> publish) => names.FindAll(name => name.Length > 0).ForEach(publish);

    static void Add(string className, Action execute) => Actions.Add(className, () => new NoParametersRuleAction(execute));

    /// <summary>
    /// The delegate builds a new object on each call, because Initialize stores the row's value in
    /// it; a shared one would let rows overwrite each other's value.
    /// </summary>
    static void Add<T>(string className, Action<T> execute) => Actions.Add(className, () => new OneParameterNamedValueActionRule<T>(execute));
}
