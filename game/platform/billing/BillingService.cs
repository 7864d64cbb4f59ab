using System.Globalization;
using System.Text.Json;
using Gridora.Connection;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>
/// Simulates a phone's app store; no money is involved. The player chooses the outcome in <see cref="UIStoreDialogPopup"/>. An order
/// is saved first, and is paid once the server's store route has signed its receipt. Call it on the main thread.
/// </summary>
public sealed class BillingService : Component
{
    public const char FLAT_LIST_SEPARATOR = '|';

    /// <summary>How long a payment stays pending when the player asks for that.</summary>
    public const float PendingSeconds = 30;

    /// <summary>The pause before a receipt is requested again, and the least time between two reports of a purchase.</summary>
    const float RetrySeconds = 5;
    const int ErrorCode = 6;

    sealed record SignedReceipt(string Data, string Signature);

    readonly Dictionary<string, double> prices = [];

    /// <summary>By token: the real time before which an order is neither paid nor reported again.</summary>
    readonly Dictionary<string, double> retryAt = [];

    /// <summary>The tokens of the purchases that <see cref="ForceUpdate"/> has yet to report.</summary>
    readonly HashSet<string> toReport = [];
    IProviderDelegate? provider;
    Task callbacks = Task.CompletedTask;

    /// <summary>Whether the payment dialog is open.</summary>
    public bool IsAskingPlayer => UIWrapper.IsOpenOrQueued<UIStoreDialogPopup>();

    HeldTransactions Held => field ??= new();

    /// <summary>The purchases of the player who signed in last. Those of others wait for their buyers.</summary>
    Transaction[] Own => Array.FindAll(Held.All, IsOwn);

    static double Now => (WallClock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    public bool RegisterProvider(IProviderDelegate providerDelegate)
    {
        provider = providerDelegate;
        return true;
    }

    /// <summary>The store knows the catalogue's store items, and sells each for one cent less than its price tier in dollars.</summary>
    public bool RegisterProducts(string[] nonConsumables, string[] consumables, string[] subscriptions)
    {
        string[] ids = [.. nonConsumables, .. consumables];
        foreach (var id in ids)
            if (RowOf(id) is { PurchaseType: GR_InApps.TYPE_INAPP, PurchasePrice: > 0 } row)
                prices[id] = Math.Round(row.PurchasePrice - 0.01, 2);
        var known = string.Join(FLAT_LIST_SEPARATOR, ids.Where(prices.ContainsKey));
        if (known.Length == 0 && ids.Length > 0)
            Notify(to => to.RegisterProductsFailed(string.Join(FLAT_LIST_SEPARATOR, ids)));
        else
            Notify(to => to.RegisterProductsComplete(known));
        return true;
    }

    public double GetPrice(string productId) => prices.GetValueOrDefault(productId);

    public string GetPriceString(string productId) =>
        prices.TryGetValue(productId, out var price) ? "$" + price.ToString("N2", CultureInfo.CurrentCulture) : "";

    public string GetCurrencyCode(string productId) => prices.ContainsKey(productId) ? "USD" : "";

    public bool HoldsPurchase(string productId) => FindOwn(productId) is not null;

    /// <summary>A product that is already ordered or paid is not sold again: its transaction is reported instead.</summary>
    public PurchaseRequestResult PerformPurchase(string productId, string accountId)
    {
        if (!prices.ContainsKey(productId))
        {
            Notify(to => to.PurchaseFailed(productId, ErrorCode, "Unknown product"));
            return PurchaseRequestResult.Unknown;
        }

        if (FindOwn(productId) is { } owned)
            ReportComplete(owned);
        else
            UIWrapper.OpenPopup<UIStoreDialogPopup>(dialog =>
                dialog.Setup(RowOf(productId), GetPriceString(productId), choice => OnChoice(productId, choice)));
        return PurchaseRequestResult.OK;
    }

    /// <summary>Consumes a purchase. An unknown token names no product, so it gets no callback.</summary>
    public void FinishTransaction(string token)
    {
        if (Array.Find(Held.All, held => held.Token == token) is not { ProductId: var productId })
            return;
        if (Held.Remove(token))
            Notify(to => to.FinishPurchaseComplete(productId));
        else
            Notify(to => to.FinishPurchaseFailed(productId, "The purchase cannot be saved"));
    }

    /// <summary>Reports every paid purchase that is still unconsumed; one that was just reported, only after a pause.</summary>
    public void ForceUpdate() => toReport.UnionWith(Own.Where(held => !held.IsPendingPayment).Select(held => held.Token));

    public void RestorePurchases()
    {
        if (prices.Count == 0)
        {
            Notify(to => to.RestorePurchasesFailed("No products are registered"));
            return;
        }

        ForceUpdate();
        Notify(to => to.RestorePurchasesComplete());
    }

    protected override void OnUpdate()
    {
        // Products are registered after the login; before it, nobody could receive the goods.
        if (prices.Count == 0)
            return;
        foreach (var held in Own)
        {
            if (Time.Real < retryAt.GetValueOrDefault(held.Token))
                continue;
            // If more time than that is left, the clock has been set back.
            if (held.IsPendingPayment && held.PurchaseDate - Now is <= 0 or > PendingSeconds)
                Pay(held, isAwaited: false);
            else if (toReport.Remove(held.Token))
                Report(held, to => to.PurchaseRestored(held with { IsRestore = true }));
        }
    }

    Transaction? FindOwn(string productId) => Array.Find(Own, held => held.ProductId == productId);

    static bool IsOwn(Transaction held) => held.BuyerId is null || held.BuyerId == GR_PlayerData.PersistentUserID;

    static ProductData? RowOf(string productId) => PurchasesConfigurationReader.Get.GetProductData(InAppManager.RemoveProductIdHeader(productId));

    static SignedReceipt? ReadReceipt(HttpCall call)
    {
        try
        {
            return call.Succeeded ? JsonSerializer.Deserialize<SignedReceipt>(call.Bytes, JsonSerializerOptions.Web) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    void OnChoice(string productId, StoreChoice choice)
    {
        var token = Guid.NewGuid().ToString("N");
        var order = new Transaction(token, productId)
        {
            OrderId = token,
            BuyerId = GR_PlayerData.PersistentUserID,
            PurchaseDate = Now + (choice == StoreChoice.Pending ? PendingSeconds : 0),
        };
        if (choice == StoreChoice.Cancel)
            Notify(to => to.PurchaseCancelled(productId));
        else if (choice == StoreChoice.Fail || !Held.Put(order))
            Notify(to => to.PurchaseFailed(productId, ErrorCode, "The payment was declined"));
        else if (choice == StoreChoice.Pending)
            ReportComplete(order);
        else
            Pay(order, isAwaited: true);
    }

    /// <summary>Without a receipt the order stays pending; that is reported only if the game awaits an answer.</summary>
    void Pay(Transaction order, bool isAwaited)
    {
        retryAt[order.Token] = double.PositiveInfinity;
        var server = ServerData.Current ?? GameAddresses.Server;
        var call = HttpCall.Post($"{server.HttpHost}:{server.HttpServerPort}/store/purchase/{Uri.EscapeDataString(order.ProductId)}", []);
        call.TimeOut = 20;
        call.Ended = _ =>
        {
            retryAt[order.Token] = Time.Real + RetrySeconds;
            var paid = ReadReceipt(call) is { Data.Length: > 0, Signature: not null } receipt
                ? order with { ReceiptData = receipt.Data, Signature = receipt.Signature }
                : null;
            var isPaid = paid is not null && Held.Put(paid);
            // The buyer may have signed out by now, and gets the purchase reported at the next login.
            if (IsOwn(order) && (isPaid || isAwaited))
                ReportComplete(isPaid ? paid! : order);
        };
        call.Send();
    }

    void ReportComplete(Transaction transaction) => Report(transaction, to => to.PurchaseComplete(transaction));

    void Report(Transaction transaction, Action<IProviderDelegate> callback)
    {
        retryAt[transaction.Token] = Math.Max(retryAt.GetValueOrDefault(transaction.Token), Time.Real + RetrySeconds);
        Notify(callback);
    }

    void Notify(Action<IProviderDelegate> callback)
    {
        if (provider is not { } listener)
            return;
        callbacks = BackgroundWork.RunAfter(callbacks, () => callback(listener));
    }
}
