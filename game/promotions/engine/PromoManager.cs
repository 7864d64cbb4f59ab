using System.Diagnostics.CodeAnalysis;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>The facade of the promotion engine. The game plugs in through the delegates, text events and display components.</summary>
public static class PromoManager
{
    /// <summary>The display components that were switched off for a clean-up.</summary>
    static readonly List<Component> suspended = [];

    static PromoManager()
    {
        Statics.OnReset(() =>
        {
            suspended.Clear();
            ClearDelegates();
        });
    }

    public static bool IsInitialized { get; private set; }

    [AllowNull]
    public static IPromoActionDelegate ActionDelegate { get => field ??= new DefaultActionDelegate(); private set; }

    [AllowNull]
    public static IProductInfoDelegate ProductInfoDelegate { get => field ??= new DefaultProductInfoDelegate(); private set; }

    [AllowNull]
    public static ILocalizationDelegate LocalizationDelegate { get => field ??= new DefaultLocalizationDelegate(); private set; }

    public static IDataAccessDelegate? DataAccessDelegate { get; private set; }

    public static PromoDeliveryDelegate? DeliveryDelegate { get; private set; }

    [AllowNull]
    public static ILayoutDelegate LayoutDelegate { get => field ??= new DefaultPromotionLayoutDelegate(); private set; }

    [AllowNull]
    public static IAnalyticsDelegate AnalyticsDelegate { get => field ??= new DefaultOrbiskDelegate(); private set; }

    [AllowNull]
    public static INotificationDelegate NotificationDelegate { get => field ??= new DefaultNotificationDelegate(); private set; }

    [AllowNull]
    public static ITimerDelegate TimerDelegate { get => field ??= new DefaultTimerDelegate(); private set; }

    [AllowNull]
    public static PersistenceDelegate PersistenceDelegate { get => field ??= new DefaultPersistenceDelegate(); private set; }

    public static Action<OfferConfig>? OnOfferDeactivated
    {
        get => Promos.OfferDeactivatedCallback;
        set => Promos.OfferDeactivatedCallback = value;
    }

    public static long CurrentTimestamp => Promos.CurrentTimestamp;

    static PromoSystem Promos => PromoSystem.Instance;

    /// <summary>
    /// The promotion clock: whole seconds of the local time, read as if it were UTC. An authored date therefore means the same
    /// wall-clock time in every time zone.
    /// </summary>
    public static long GetTimestamp() => ToTimestamp(WallClock.Now);

    /// <summary>Converts a date and time as written, whatever its kind, to the promotion clock.</summary>
    public static long ToTimestamp(DateTime time) => (time.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    /// <summary>A null delegate is replaced by its default; data access and delivery have none.</summary>
    public static void Initialize(
        IPromoActionDelegate? actionDelegate = null,
        IProductInfoDelegate? productInfoDelegate = null,
        ILocalizationDelegate? localizationDelegate = null,
        IDataAccessDelegate? dataAccessDelegate = null,
        PromoDeliveryDelegate? deliveryDelegate = null,
        ILayoutDelegate? promotionDelegate = null,
        IAnalyticsDelegate? analyticsDelegate = null,
        INotificationDelegate? notificationDelegate = null,
        ITimerDelegate? timerDelegate = null,
        PersistenceDelegate? persistenceDelegate = null)
    {
        ActionDelegate = actionDelegate;
        ProductInfoDelegate = productInfoDelegate;
        LocalizationDelegate = localizationDelegate;
        DataAccessDelegate = dataAccessDelegate;
        DeliveryDelegate = deliveryDelegate;
        LayoutDelegate = promotionDelegate;
        AnalyticsDelegate = analyticsDelegate;
        NotificationDelegate = notificationDelegate;
        TimerDelegate = timerDelegate;
        PersistenceDelegate = persistenceDelegate;
        Promos.LoadSystemState();
        IsInitialized = true;
        ResumeDisplayComponents();
    }

    public static void SaveAllData() => Promos.SaveAllData();

    /// <summary>Ends a session. Display components close their displays and are disabled until the next <see cref="Initialize"/>.</summary>
    public static void SaveAllDataAndCleanUp()
    {
        SuspendDisplayComponents();
        Promos.SaveAllDataAndCleanUp();
        ClearDelegates();
    }

    public static void DeleteOldData(IEnumerable<string> campaignIds) => Promos.DeleteOldData(campaignIds);

    public static void LoadCampaignBundle(Bundle bundle) => LoadCampaign([.. bundle.LoadAll().OfType<OfferConfig>()]);

    public static void LoadCampaign(OfferConfig[]? configs)
    {
        if (configs is { Length: > 0 })
            Promos.LoadStateWithConfiguration(configs);
    }

    public static void UpdateCurrentTimestamp(bool force) => Promos.SetCurrentTimestamp(GetTimestamp(), force);

    /// <summary>Publishes an event of the game. Events are queued until <see cref="PublishQueuedEvents"/>.</summary>
    public static void Publish(string eventName)
    {
        if (!PromoEventDispatcher.AddEventToQueue(eventName))
            PromoEventDispatcher.PublishPromoEvent(eventName);
    }

    /// <summary>Releases the game's events, once all campaigns are loaded.</summary>
    public static void PublishQueuedEvents()
    {
        PromoEventDispatcher.PublishQueuedEvents();
        ActionManager.CompleteReportedActions();
    }

    public static void SetIsReady(bool isReady, string offerName) => Promos.SetIsReady(isReady, offerName);

    public static void RegisterDisplayComponent(IPromotionComponent component) => Promos.RegisterDisplayComponent(component);

    public static void UnregisterDisplayComponent(IPromotionComponent component) => Promos.UnregisterDisplayComponent(component);

    public static bool ShowOfferForDisplayType(string displayTypeName, Offer offer) => Promos.ShowOfferForDisplayType(displayTypeName, offer);

    public static List<string> GetActiveOfferIds() => Promos.GetActiveOfferIds();

    public static bool IsRefused(string offerId) => Promos.GetOfferById(offerId) is { IsRefused: true };

    public static bool HasActiveOffersForDisplay(DisplayType type) => Promos.HasActiveOffersForDisplay(type);

    public static TimeSpan GetOfferRemainingActiveTime(string offerName) => Promos.GetOfferRemainingActiveTime(offerName);

    public static bool GetAllNotifications([NotNullWhen(true)] out Notification[]? notifications) =>
        NotificationManager.GetAllNotifications(out notifications);

    // A component registers only when it is enabled, so one that stayed enabled would get no offers in the next session.
    static void SuspendDisplayComponents()
    {
        foreach (var component in Promos.ComponentPerDisplayType.Values.OfType<Component>().ToArray())
            if (component.IsOn)
            {
                suspended.Add(component);
                component.Enabled = false;
            }
    }

    static void ResumeDisplayComponents()
    {
        var components = suspended.ToArray();
        suspended.Clear();
        foreach (var component in components)
            if (component.Alive())
                component.Enabled = true;
    }

    static void ClearDelegates()
    {
        ActionDelegate = null;
        ProductInfoDelegate = null;
        LocalizationDelegate = null;
        DataAccessDelegate = null;
        DeliveryDelegate = null;
        LayoutDelegate = null;
        AnalyticsDelegate = null;
        NotificationDelegate = null;
        TimerDelegate = null;
        PersistenceDelegate = null;
        IsInitialized = false;
    }
}
