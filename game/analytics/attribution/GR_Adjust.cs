/*
 * Sends installation, tutorial and purchase events to the attribution service, and passes the
 * click label of an attribution on to the game server. The end of a configuration update starts
 * the service through SetupAdjust, and only after that can the first-open event go out. A purchase
 * enters at RequestPurchaseVerification and reaches TrackValidatedPurchase through
 * OnVerificationStatePassed, either directly or as the verdict of PurchaseVerification. Events
 * that depend on two conditions, such as the first open and the referrer, are tried again whenever
 * either condition is met, so the order of arrival does not matter.
 */
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Platform;
using Gridora.Shop;
using Gridora.Tutorial;

namespace Gridora.Analytics;

/// <summary>Reports milestones and revenue to the attribution service, and learns from it where the installation came from.</summary>
public sealed class GR_Adjust : BaseManager, IDependantModule, PurchaseVerificationDelegate
{
    const string PurchaseOrderKey = "ppk_adj_purchase_order";

    PurchaseVerification? verification;
    /// <summary>
    /// Set only after SetupAdjust has run, so that OnFirstOpen cannot track an event before the
    /// service is started.
    /// </summary>
    bool cfgLoaded;
    bool sessionStarted;
    /// <summary>
    /// Click label still to be sent to the server; empty when there is nothing to send.
    /// </summary>
    string pendingReferrerToken = "";

    public string revenueEventToken = "revenue";
    public List<(string Name, string Token)> tokens = [];

    public static GR_Adjust? Instance => Managers.Get<GR_Adjust>();

    public AttributionService Service { get; } = new();

    /// <summary>The last attribution received in this run.</summary>
    public AttributionData? AdjustAttribution { get; private set; }

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(ConfigurationManager)];

    static bool IsInProduction => !Utils.General.IsDevelopmentBuild;

    static bool IsPurchaseVerificationEnabled => Settings.GetBool("adjustPurchaseVerificationEnabled");

    static GenericsReader Settings => ConfigurationManager.Handler<GenericsReader>();

    public void Enable() => Managers.Get<ConfigurationManager>()!.OnConfigurationUpdateEnded += OnConfigurationUpdateEnded;

    /// <summary>
    /// Unlike Enable, this accepts that the configuration manager is already gone.
    /// </summary>
    public void Disable() => Managers.Get<ConfigurationManager>()?.OnConfigurationUpdateEnded -= OnConfigurationUpdateEnded;

    /// <summary>Starts the service, and the purchase verification if it is enabled. Each starts only once.</summary>
    public void SetupAdjust()
    {
        Service.Start(IsInProduction, OnAttributionReceived);
        // The first instance is kept, so a later configuration update does not change its timeout.
        if (IsPurchaseVerificationEnabled)
            verification ??= new(this, Service, Settings.GetFloat("adjustPurchaseVerificationTimeoutSeconds"), this);
    }

    /// <summary>Empty for an unknown name.</summary>
    public string GetEventToken(string name) => tokens.Find(entry => entry.Name == name).Token ?? "";

    public void TrackEvent(string token) => Service.TrackEvent(token);

    public void TrackPurchase(string currencyCode, double amount) => Service.TrackRevenue(revenueEventToken, currencyCode, amount);

    /// <summary>Reports the revenue of a purchase that the server has validated: at once, or after it has been verified.</summary>
    public void RequestPurchaseVerification(string productId, string payload, GenericParameters extraParams)
    {
        // The setting is read again for each purchase. If an update has switched verification off,
        // the existing instance is bypassed and the purchase counts as passed at once.
        if (verification is not null && IsPurchaseVerificationEnabled)
            verification.VerifyPurchase(productId, payload, extraParams);
        else
            OnVerificationStatePassed(productId);
    }

    public void TrackValidatedPurchase(string productId, string currencyCode, double price)
    {
        TrackPurchase(currencyCode, price);
        // The stored number counts purchases before this one. The first purchase reads 0, stores 1
        // and is also reported as a first deposit; the second reads 1, stores 2 and reports
        // revenue only.
        var earlierPurchases = PlayerPrefWrapper.GetSharedInt(PurchaseOrderKey, 0);
        PlayerPrefWrapper.SaveSharedInt(PurchaseOrderKey, earlierPurchases + 1);
        PlayerPrefWrapper.SaveSharedData();
        if (earlierPurchases == 0)
            GR_Firebase.Instance?.TrackFirstDeposit(productId, price, currencyCode);
    }

    /// <summary>A product without a known price reports no revenue.</summary>
    public void OnVerificationStatePassed(string productId)
    {
        // Price and currency are looked up under the id without its header, and the same id goes
        // into the first-deposit event.
        var id = InAppManager.RemoveProductIdHeader(productId);
        // A price of 0 is accepted and a negative one is not. Without a store nothing is tracked,
        // and the purchase count stays as it was.
        if (GR_InApps.Instance is { } store && store.GetLocalizedNumericPrice(id) is >= 0 and var price)
            TrackValidatedPurchase(id, store.GetCurrencyCode(id), price);
    }

    /// <summary>
    /// This verdict and the two below send a named event only; revenue and the purchase count are
    /// left alone.
    /// </summary>
    public void OnVerificationStateFailed(string productId) => TrackEvent(GetEventToken("purchase_failed"));

    public void OnVerificationStateUnknown(string productId) => TrackEvent(GetEventToken("purchase_unknown"));

    public void OnVerificationStateNotVerified(string productId) => TrackEvent(GetEventToken("purchase_not_verified"));

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<CreateSessionMessage>(this, OnSessionCreated);
        // The shared data may load before or after the configuration. OnFirstOpen is therefore
        // called from both sides and does its work at the later of the two.
        SubscribeUntilDisabled(() => PlayerPrefWrapper.OnSharedDataLoaded += OnFirstOpen, () => PlayerPrefWrapper.OnSharedDataLoaded -= OnFirstOpen);
        if (Managers.Get<GR_TutorialManager>() is { } tutorial)
            SubscribeUntilDisabled(() => tutorial.OnTutorialComplete += OnTutorialCompleted, () => tutorial.OnTutorialComplete -= OnTutorialCompleted);
    }

    void OnConfigurationUpdateEnded()
    {
        SetupAdjust();
        cfgLoaded = true;
        OnFirstOpen();
    }

    void OnFirstOpen()
    {
        // The sent flag lives in the shared data, so it cannot be consulted until that data is
        // initialized.
        if (cfgLoaded && PlayerPrefWrapper.IsInitialized)
            TrackOncePerDevice("first_open", "ppk_adj_has_sent_first_open");
    }

    void OnTutorialCompleted() => TrackOncePerDevice("tutorial_completed", "ppk_adj_has_sent_tutorial");

    void TrackOncePerDevice(string name, string key)
    {
        if (PlayerPrefWrapper.GetSharedInt(key, 0) == 1)
            return;
        // The flag is saved before the event is tracked, so an interruption between the two loses
        // the event instead of sending it twice.
        PlayerPrefWrapper.SaveSharedInt(key, 1);
        PlayerPrefWrapper.SaveSharedData();
        TrackEvent(GetEventToken(name));
    }

    void OnAttributionReceived(AttributionData attribution)
    {
        (AdjustAttribution, pendingReferrerToken) = (attribution, attribution.ClickLabel);
        // AdjustAttribution is already set here, so GR_Analytics can read it when it is notified
        // below.
        TryToSendReferrer();
        GR_Analytics.Instance?.OnAdjustAttributionReceived();
    }

    void OnSessionCreated(FromServer message)
    {
        // A failed login does not undo an earlier successful one, because the flag is only ever
        // raised.
        sessionStarted |= message.CreateSessionResponse.LoginSuccess is not null;
        TryToSendReferrer();
    }

    void TryToSendReferrer()
    {
        // The message needs both a logged-in session and a label. If the attribution comes first,
        // the label waits for the login; if the login comes first, the label goes out on arrival.
        if (!sessionStarted || pendingReferrerToken.Length == 0)
            return;
        Network.GetMessage<GenericReferrerMessage>()?.Send(pendingReferrerToken);
        // Cleared so that a later login does not send the same label again; a new attribution
        // fills it anew.
        pendingReferrerToken = "";
    }
}
