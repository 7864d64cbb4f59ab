/*
 * Runs the purchases that go through the platform's store. Loading needs both a parsed catalogue
 * and a connected session, so each of these events calls TryToLoadStore and the later one
 * succeeds; a request made during a running load is queued. A purchase enters at OnPurchaseBegan,
 * which opens the waiting popup, and ends at OnPurchaseResult, which closes it, credits the goods,
 * shows the outcome and informs the promotion system. The server's validation reply also arrives
 * here directly and raises the static wallet event, independently of that path.
 */
using System.Globalization;
using Gridora.Analytics;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Promotions;
using Varnu.Lobby;
using Result = Gridora.Shop.InAppPurchase.Result;

namespace Gridora.Shop;

/// <summary>The game's store purchases: loads the catalogue's products, shows each result and credits the goods.</summary>
public sealed class GR_InApps : InAppManager
{
    public const string TYPE_INAPP = "inapp_purchase";
    public const string SOFT_PURCHASE = "soft_purchase";
    public const string PriceNotAvailable = InAppProduct.PRICE_NOT_AVAILABLE;

    const string SEGMENT_AMOUNT = "segment_amount";

    readonly List<GR_InAppsPricesRefreshListener> activeListeners = [];
    /// <summary>
    /// Stays true once set, so after a reconnect the new session alone is enough to load the store.
    /// </summary>
    bool dataParsed;
    /// <summary>
    /// Stays false while loads fail, which lets OnPaused try again when the player returns to the
    /// game.
    /// </summary>
    bool productsHaveBeenLoadedOnce;
    /// <summary>
    /// A single flag, not a counter: however many requests arrive during a load, one more load
    /// follows it.
    /// </summary>
    bool enqueueNewLoadProductsCall;

    /// <summary>
    /// Static events outlive the manager, so their subscribers are dropped when the statics are
    /// reset.
    /// </summary>
    static GR_InApps() => Statics.OnReset(() => OnShopWalletUpdate = null);

    /// <summary>
    /// Raised with the goods of a purchase as soon as it is validated. They are totals, which other wallet updates can outdate before
    /// the purchase is completed.
    /// </summary>
    public static event Action<WalletUpdates>? OnShopWalletUpdate;

    /// <summary>Raised once for each validated purchase of a catalogue product. Its result is Success or Restored.</summary>
    public event Action<InAppPurchase, ProductData>? OnPurchaseCompleted;

    public static GR_InApps? Instance => Managers.Get<GR_InApps>();

    public override string ProductIdHeader => Device.AppId + ".";

    /// <summary>The purchase that was started last, until it is credited.</summary>
    public InAppPurchase? PurchaseInProgress { get; private set; }

    public PricesByTier TrackingPrices { get; } = new();

    /// <summary>The player's spending segment, from an A/B test.</summary>
    public int Dlp { get; set; }

    /// <summary>
    /// Also false while no connection manager exists.
    /// </summary>
    static bool IsConnected => Managers.Get<IServerConnection>() is { IsConnected: true };

    public void AddListener(GR_InAppsPricesRefreshListener listener)
    {
        if (!activeListeners.Contains(listener))
            activeListeners.Add(listener);
    }

    public void RemoveListener(GR_InAppsPricesRefreshListener listener) => activeListeners.Remove(listener);

    /// <summary>
    /// Does not load yet if the catalogue is parsed before the login; OnSessionCreated then makes
    /// the second attempt.
    /// </summary>
    public void OnPurchasesConfigurationParsed()
    {
        dataParsed = true;
        TryToLoadStore();
    }

    public override void OnPurchaseBegan(InAppPurchase purchase)
    {
        PurchaseInProgress = purchase;
        // An offer may still wait for an earlier payment that was broken off, for example by quitting the game. This one is not for that offer.
        if (!Node.Get<AndroidZtStore>()!.HoldsPurchase(purchase.fullProductId))
            ActionManager.CancelDelayedAction(ActionConfig.Purchase, RemoveProductIdHeader(purchase.fullProductId));
        // Time in the store's dialog must not end the session.
        EnableSessionTimeout(false);
        // An empty id stands for a restore of earlier purchases, which concerns no single product.
        if (purchase.fullProductId.Length > 0)
            GR_InAppsUiHelper.ShowFeedback_Processing();
        else
            GR_InAppsUiHelper.ShowFeedback_ProcessingRestore();
    }

    public override void OnPurchaseResult(InAppPurchase purchase)
    {
        // Undoes what OnPurchaseBegan switched off. A native restore ends in OnNativeRestoreResult
        // instead, which therefore does the same.
        EnableSessionTimeout(true);
        // Must come before the result is shown. The waiting popup and the result messages are the
        // same popup type, so hiding it later would close the message.
        GR_InAppsUiHelper.HideUiFeedback();
        // The store's success alone is not enough: the server must have validated the purchase
        // too. Crediting comes before the feedback, so handlers have run by the time the player
        // sees the result.
        if (purchase is { validationIsSuccessful: true, result: Result.Success or Result.Restored })
            FinalizeSuccessfulPurchase(purchase);
        if (CanShowResultFeedback(purchase))
            ShowPurchaseResultUiFeedback(purchase);
        NotifyPurchaseResultToPromoSystem(purchase);
    }

    /// <summary>
    /// Has two gates. A validated purchase is reported to the first two receivers, but the last two
    /// also require that the store itself reported success. Prices and currencies are looked up by
    /// catalogue id, while the verification request takes the full store id.
    /// </summary>
    public override void TrackPurchase(InAppPurchase purchase)
    {
        if (!purchase.validationIsSuccessful)
            return;
        var id = RemoveProductIdHeader(purchase.fullProductId);
        Mlp.OnInappPurchase(id);
        GR_Facebook.Instance?.LogPurchase((float)GetLocalizedNumericPrice(id), GetCurrencyCode(id));
        if (!purchase.storePurchaseIsSuccessful)
            return;
        GR_Adjust.Instance?.RequestPurchaseVerification(purchase.fullProductId, purchase.payload, purchase.extraParameters);
        GR_Firebase.Instance?.TrackPurchase(id, GetLocalizedNumericPrice(id), GetCurrencyCode(id));
    }

    /// <summary>
    /// The result covers the restore as a whole. Any purchases it brings back arrive one by one
    /// through OnPurchaseResult.
    /// </summary>
    public override void OnNativeRestoreResult(bool success)
    {
        EnableSessionTimeout(true);
        GR_InAppsUiHelper.HideUiFeedback();
        if (success)
            GR_InAppsUiHelper.ShowUiFeedback_NativeRestoreSuccess();
        else
            GR_InAppsUiHelper.ShowUiFeedback_Aborted();
    }

    /// <summary>"mp15" is segment 15; anything else is 0.</summary>
    public static int ParseDlp(string? segment) =>
        segment is ['m', 'p', .. var number] && int.TryParse(number, CultureInfo.InvariantCulture, out var value) ? value : 0;

    protected override StoreImplementation SetupStore() => Node.Add<AndroidZtStore>();

    protected override AbstractPurchaseFlow SetupPurchaseFlow() => Node.Add<MultiplayerFlow>();

    protected override ValidatorImplementation SetupValidator() => Node.Add<GR_ServerInappValidator>();

    protected override string GetPreviousPrice(double price, int discount) => PriceTexts.GetPreviousPrice(price, discount);

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<CreateSessionMessage>(this, OnSessionCreated);
        Network.SubscribeUntilDisabled<ValidateTransactionMessage>(this, OnValidated);
    }

    /// <summary>
    /// A second chance for a store that could not be loaded earlier. After one successful load,
    /// returning to the game no longer triggers another.
    /// </summary>
    protected override void OnPaused(bool paused)
    {
        if (!paused && !productsHaveBeenLoadedOnce && Managers.Get<ConfigurationManager>() is not null && IsConnected)
            LoadStore();
    }

    protected override void OnProductsLoaded()
    {
        // Iterates over a copy, because a listener may add or remove itself while it refreshes,
        // which would break the loop over the list itself.
        foreach (var listener in activeListeners.ToArray())
            Guarded.Raise(listener.RefreshPrices);
        productsHaveBeenLoadedOnce = true;
        RunQueuedLoad();
    }

    /// <summary>
    /// The products count as not loaded, but a queued request must still run or it would be lost.
    /// </summary>
    protected override void OnProductsLoadingError() => RunQueuedLoad();

    protected override void OnDestroyed()
    {
        // Passes the last started purchase if it was never credited, including one that failed or
        // was aborted, since only crediting clears the property.
        GR_PromoEvents.TriggerPurchaseEvents(PurchaseInProgress);
        base.OnDestroyed();
    }

    static void NotifyPurchaseResultToPromoSystem(InAppPurchase purchase)
    {
        GR_PromoEvents.TriggerPurchaseEvents(purchase);
        // A payment that is pending or has timed out can still complete.
        if (purchase.result is Result.Aborted or Result.Failed or Result.Success or Result.Restored)
            PromoManager.ActionDelegate.OnPurchaseComplete(RemoveProductIdHeader(purchase.fullProductId), purchase.validationIsSuccessful);
    }

    static void EnableSessionTimeout(bool enable) => Network.GetMessage<TimeoutStateMessage>()?.Send(enable);

    /// <summary>
    /// Null if the catalogue has no such product, for example after an item was withdrawn.
    /// </summary>
    static ProductData? RowOf(InAppPurchase purchase) => PurchasesConfigurationReader.Get.GetProductData(RemoveProductIdHeader(purchase.fullProductId));

    /// <summary>Null if the goods were granted earlier, and the reply got lost.</summary>
    static WalletUpdates? UpdatesOf(InAppPurchase purchase) => purchase.extraParameters.TryGetParamterValue(PurchaseKeys.ProductUpdates) as WalletUpdates;

    /// <summary>The season pass screens celebrate their own purchase.</summary>
    static bool CanShowResultFeedback(InAppPurchase purchase) =>
        Managers.Get<ConfigurationManager>() is not null
        && !(purchase is { validationIsSuccessful: true, result: Result.Success } && RowOf(purchase) is { IsSeasonPass: true });

    static void ShowPurchaseResultUiFeedback(InAppPurchase purchase)
    {
        switch (purchase.result)
        {
            // Must stay above the next case, whose weaker condition would also match a purchase
            // without goods. The player then learns that the purchase was restored, as there is
            // nothing to present.
            case Result.Success or Result.Restored when purchase.validationIsSuccessful && UpdatesOf(purchase) is null:
                GR_InAppsUiHelper.ShowUiFeedback_NativeRestoreSuccess();
                break;
            case Result.Success or Result.Restored when purchase.validationIsSuccessful:
                GR_InAppsUiHelper.ShowUiFeedback_Success(purchase);
                break;
            // Reached only when the server did not validate the purchase. A restored purchase
            // without validation matches no case, so it shows no popup.
            case Result.Success:
                GR_InAppsUiHelper.ShowUiFeedback_ServerError();
                break;
            case Result.Aborted:
                GR_InAppsUiHelper.ShowUiFeedback_Aborted();
                break;
            case Result.TimedOut:
                GR_InAppsUiHelper.ShowUiFeedback_TimeOut();
                break;
            case Result.Pending:
                GR_InAppsUiHelper.ShowUiFeedback_Pending();
                break;
            case Result.Unfinished or Result.Failed:
                GR_InAppsUiHelper.ShowUiFeedback_Failed();
                break;
        }
    }

    /// <summary>
    /// A reply without a success carries no goods, so nothing is raised. The failure reaches the
    /// player through OnPurchaseResult.
    /// </summary>
    static void OnValidated(FromServer message)
    {
        if (message.ValidateTransactionResponse.PurchaseSuccess is { } updates)
            Guarded.Raise(OnShopWalletUpdate, updates);
    }

    void FinalizeSuccessfulPurchase(InAppPurchase purchase)
    {
        // Without a catalogue row there is nothing to credit, so no event is raised and
        // PurchaseInProgress stays set.
        if (RowOf(purchase) is not { } row)
            return;
        Guarded.Raise(() => OnPurchaseCompleted?.Invoke(purchase, row));
        // Cleared after the event, so that its handlers can still read the property.
        PurchaseInProgress = null;
    }

    void OnSessionCreated(FromServer message)
    {
        // Goes on only for a successful login that has both a result and user info.
        if (message.CreateSessionResponse.LoginSuccess is not { ResultCase: not LoginSuccess.ResultOneofCase.None, UserInfo: not null })
            return;
        // Runs on each login, so a new session also refreshes the products and prices.
        TryToLoadStore();
        // A missing configuration or test value gives null, which ParseDlp turns into 0.
        Dlp = ParseDlp(Managers.Get<ConfigurationManager>()?.ConfigurationAbTests.Get(SEGMENT_AMOUNT));
        Mlp.Load();
    }

    void TryToLoadStore()
    {
        if (dataParsed && IsConnected)
            LoadStore();
    }

    /// <summary>
    /// Only items paid for in the store are requested; those sold for gold have their price in the
    /// catalogue.
    /// </summary>
    void LoadStore()
    {
        if (LoadProductsCallIsInProgress)
            enqueueNewLoadProductsCall = true;
        else
            LoadProducts(PurchasesConfigurationReader.Get.GetProductIdsList(TYPE_INAPP), []);
    }

    void RunQueuedLoad()
    {
        if (!enqueueNewLoadProductsCall)
            return;
        // Cleared before the call, because LoadStore sets the flag again if a load is still
        // running. Clearing it afterwards would lose that request.
        enqueueNewLoadProductsCall = false;
        LoadStore();
    }
}
