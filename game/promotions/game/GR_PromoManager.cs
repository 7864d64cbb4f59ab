using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Rules;

namespace Gridora.Promotions;

/// <summary>Builds the promotion engine for each session, drives its clock and tells the game when offers start and end.</summary>
public sealed class GR_PromoManager : BaseManager
{
    /// <summary>The parent of the popup displays that belong to no page. It is active only during a session.</summary>
    public Node popupDisplayManager = null!;
    public readonly PromoExtraData promoExtraData = new();

    GR_DeliveryDelegate? deliveryDelegate;
    Routine? deferredRelease;

    /// <summary>Raised when an active offer's visuals are ready, which can happen more than once.</summary>
    public event Action<OfferConfig>? OnOfferActivatedAction;

    public event Action<OfferConfig>? OnOfferDeactivatedAction;

    public static GR_PromoManager? Instance => Managers.Get<GR_PromoManager>();

    /// <summary>The badge leads to them, so offers that can't be shown do not count.</summary>
    public int TotalActiveAndWithBubbleOffers => PromoManager.IsInitialized
        ? PromoManager.GetActiveOfferIds().Count(id => promoExtraData.PromoHasBubble(id) && !PromoManager.IsRefused(id))
        : 0;

    public static long GetCurrentUnixTimestamp() => PromoManager.CurrentTimestamp;

    public static double ConvertDateTimeToPromoSystemUnixTimestamp(DateTime time) => PromoManager.ToTimestamp(time);

    public bool IsOfferActive(string offerId) => PromoManager.GetActiveOfferIds().Contains(offerId);

    public void PreloadPromoVisual(string visualName) => deliveryDelegate?.PreloadPromoVisual(visualName);

    protected override void OnCreated()
    {
        base.OnCreated();
        CreatePromoSystem("");
    }

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<DisconnectMessage>(this, _ => popupDisplayManager.SetActive(false));
        SubscribeUntilDisabled(() => PlayerData.OnBeforeProcessUserInfo += EndSession, () => PlayerData.OnBeforeProcessUserInfo -= EndSession);
    }

    protected override void OnUpdate()
    {
        if (ApplicationEvents.IsQuitting)
            return;
        // Only now has the login filled the wallet and the level, on which offers depend.
        if (!PromoManager.IsInitialized && PlayerData.HasPlayer)
            StartSession(PlayerData.UserInfo);
        PromoManager.UpdateCurrentTimestamp(force: true);
    }

    protected override void OnPaused(bool paused)
    {
        if (paused)
            SavePromoData();
    }

    protected override void OnQuit() => SavePromoData();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        UnregisterCallbacks();
    }

    static void SavePromoData()
    {
        if (PromoManager.IsInitialized)
            PromoManager.SaveAllData();
    }

    void CreatePromoSystem(string userId) => PromoManager.Initialize(
        new GR_ActionDelegate(), new GR_ProductInfoDelegate(), new GR_LocalizationDelegate(), new GR_DataAccessDelegate(),
        deliveryDelegate = new GR_DeliveryDelegate(), new GR_LayoutDelegate(), new GR_OrbiskDelegate(), notificationDelegate: null,
        new GR_TimerDelegate(), new GR_PersistenceDelegate(userId));

    void EndSession()
    {
        Stop(deferredRelease);
        PromoDownloadsManager.Get()?.UnloadAllBundles();
        if (PromoManager.IsInitialized)
            PromoManager.SaveAllDataAndCleanUp();
    }

    void StartSession(UserInfoData info)
    {
        UnregisterCallbacks();
        CreatePromoSystem(info.UserId);
        deliveryDelegate!.OfferIsReadyCallback += OnOfferActivated;
        PromoManager.OnOfferDeactivated += OnOfferDeactivated;
        // Both come before the request, which completes at once while the bundles are still in memory.
        GR_PromoStoreChanges.Instance?.OnPromoSystemReset();
        PromoManager.UpdateCurrentTimestamp(force: true);
        deliveryDelegate.RequestPromoConfiguration();
        deferredRelease = StartRoutine(DeferPublishQueuedEvents());
        GR_PromoEvents.TriggerSessionStateEvents();
        popupDisplayManager.SetActive(true);
    }

    void UnregisterCallbacks()
    {
        deliveryDelegate?.OfferIsReadyCallback -= OnOfferActivated;
        PromoManager.OnOfferDeactivated -= OnOfferDeactivated;
    }

    static IEnumerator DeferPublishQueuedEvents()
    {
        // Lets the other subscribers process the login first.
        yield return null;
        yield return Wait.Until(() => PromoManager.DeliveryDelegate is { AreConfigurationsLoaded: true });
        PromoManager.PublishQueuedEvents();
        GR_RuledActions.Instance?.OnPromoConfigurationsLoaded();
    }

    void OnOfferActivated(OfferConfig offer)
    {
        if (offer.StoreChanges.Length > 0)
            GR_PromoStoreChanges.Instance?.OnStoreChangePromoActivated(offer);
        OnOfferActivatedAction?.Invoke(offer);
    }

    void OnOfferDeactivated(OfferConfig offer)
    {
        if (offer.StoreChanges.Length > 0)
            GR_PromoStoreChanges.Instance?.OnStoreChangePromoDeactivated(offer);
        OnOfferDeactivatedAction?.Invoke(offer);
    }
}
