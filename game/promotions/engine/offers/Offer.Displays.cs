using System.Text.Json.Serialization;

namespace Gridora.Promotions;

// Readiness, visibility, displays and focus.
public sealed partial class Offer
{
    public const string DISPLAY_GOT_DISMISSED_EVENT = "DisplayGotDismissed";

    [JsonInclude] bool isAuto;
    [JsonInclude] bool isVisible;
    int focusedCount;

    /// <summary>A deactivation is postponed until the focused displays are dismissed.</summary>
    bool shouldCloseFocusedOfferDisplay;

    [JsonInclude] public List<PromotionDisplay>? Displays { get; private set; }

    /// <summary>Whether its visuals are loaded.</summary>
    [JsonIgnore] public bool IsReady { get; private set; }

    /// <summary>Whether all of its visuals were delivered but can't be shown.</summary>
    [JsonIgnore] public bool IsRefused => Config.DisplayConfigs.Length > 0 && !Array.Exists(Config.DisplayConfigs, IsUsable);

    /// <summary>Evaluated on each read. A change shows or hides the offer on all display components.</summary>
    [JsonIgnore]
    public bool IsVisible
    {
        get
        {
            Config.ProcessDataAccesses(nameof(Config.IsVisible));
            if (isVisible == Config.IsVisible)
                return isVisible;
            isVisible = Config.IsVisible;
            if (isVisible)
                Promos.AddOfferToComponents(this);
            else
                Promos.RemoveOfferFromComponents(this);
            return isVisible;
        }
    }

    /// <summary>Evaluated on each read.</summary>
    [JsonIgnore]
    public bool IsAuto
    {
        get
        {
            Config.ProcessDataAccesses(nameof(Config.IsAuto));
            isAuto = Config.IsAuto;
            return isAuto;
        }
    }

    public void SetIsReady(bool isReady)
    {
        IsReady = isReady;
        PromoManager.DeliveryDelegate?.OfferIsReadyCallback?.Invoke(Config);
        if (IsEnabled && OfferState == OfferState.Active)
            Promos.AddOfferToComponents(this);
    }

    /// <summary>Refreshes the display of one type, or all of them. Whether a display has been shown is kept.</summary>
    public void UpdateDisplayConfigs(DisplayType? type = null)
    {
        Config.ProcessDataAccesses(nameof(Config.DisplayConfigs));
        if (type is null || Displays is null || Config.DisplayConfigs.Length == 0)
            Displays = [.. Config.DisplayConfigs.Where(IsUsable).Select(CreateDisplay)];
        else if (FindDisplayConfig(type) is not { } config)
            Displays.RemoveAll(display => display.DisplayType == type);
        else if (GetDisplay(type) is { } display)
            display.SetState(config, Config.OfferId);
        else
            Displays.Add(CreateDisplay(config));
        if (Displays.Count == 0)
            Displays = null;
    }

    public PromotionDisplay? GetDisplay(DisplayType type) => Displays?.Find(display => display.DisplayType == type);

    /// <summary>Whether the display of that type is still due to be shown automatically.</summary>
    public bool IsAutoDisplay(DisplayType type, bool isOfferBeingShown) =>
        GetDisplay(type) is { } display && (!display.Shown || isOfferBeingShown) && (IsAuto || Config.OfferType == OfferType.Triggered);

    public Dictionary<string, DataValue>? GetDisplaySetsInformation(DisplayType type) => FindDisplayConfig(type)?.SetsData;

    public void ResetPromotionDisplays() => Displays?.ForEach(display => display.Shown = false);

    /// <summary>Keeps the offer active until that display is dismissed, even if it ends meanwhile.</summary>
    public void AddFocusedCountAndRegisterForDismissedEvent(string displayName)
    {
        focusedCount++;
        PromoEventDispatcher.Instance.AddSubscriber(DismissedEvent(displayName), (_, _) => SubtractFocusedCountAndDeactivate(displayName), this);
    }

    public void SendGotDismissedEvents(string displayName) =>
        PromoEventDispatcher.PublishPromoEvents([$"{DISPLAY_GOT_DISMISSED_EVENT}_{Config.OfferName}", DismissedEvent(displayName)]);

    /// <summary>Takes the offer out of the shop and off the screens, now or when its last focused display is dismissed.</summary>
    public void DeactivateOffer()
    {
        shouldCloseFocusedOfferDisplay = focusedCount > 0;
        if (shouldCloseFocusedOfferDisplay)
            return;
        ActionManager.RemoveActionsForOffer(Config.OfferName);
        Promos.DeactivateStoreChange(Config.StoreChanges);
        Promos.OfferDeactivated(this);
        ResetPromotionDisplays();
    }

    void SubtractFocusedCountAndDeactivate(string displayName)
    {
        focusedCount--;
        PromoEventDispatcher.Instance.RemoveSubscriber(DismissedEvent(displayName), this);
        if (shouldCloseFocusedOfferDisplay)
            DeactivateOffer();
    }

    string DismissedEvent(string displayName) => $"{DISPLAY_GOT_DISMISSED_EVENT}_{Config.OfferName}_{displayName}";

    static bool IsUsable(PromotionDisplayConfig config) => PromoManager.DeliveryDelegate?.IsRefused(config.AssetPath) != true;

    PromotionDisplayConfig? FindDisplayConfig(DisplayType type) => Array.Find(Config.DisplayConfigs, config => config.Type == type && IsUsable(config));

    PromotionDisplay CreateDisplay(PromotionDisplayConfig config) => new(config, Config.OfferId) { Shown = GetDisplay(config.Type)?.Shown ?? false };
}
