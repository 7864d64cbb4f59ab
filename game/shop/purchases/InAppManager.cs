using Gridora.Core;

namespace Gridora.Shop;

/// <summary>
/// The store's products and purchases, independent of the game. Callers use catalogue ids; the store's id of a product is
/// <see cref="ProductIdHeader"/> followed by the catalogue id.
/// </summary>
public abstract class InAppManager : BaseManager, LoadProductsListener, PurchaseFlowListener
{
    readonly Dictionary<string, InAppProduct> productsById = [];
    StoreImplementation store = null!;
    AbstractPurchaseFlow purchaseFlow = null!;

    public abstract string ProductIdHeader { get; }

    public bool LoadProductsCallIsInProgress { get; private set; }

    public bool PurchaseIsInProgress => purchaseFlow.PurchaseIsInProgress;

    public static string RemoveProductIdHeader(string fullId) => fullId.EndsWith('.') ? fullId : fullId[(fullId.LastIndexOf('.') + 1)..];

    /// <summary>Does nothing, and reports nothing, while another purchase is in progress.</summary>
    public void PurchaseProduct(string catalogueId, string payload = "") => purchaseFlow.PurchaseProduct(ProductIdHeader, catalogueId, payload);

    public void RequestRestoreAllPurchases() => purchaseFlow.RequestRestoreAllPurchases();

    /// <summary>Does nothing while a load is in progress.</summary>
    public void LoadProducts(IReadOnlyList<string> catalogueIds, IReadOnlyList<string> permanentIds)
    {
        if (LoadProductsCallIsInProgress)
            return;
        LoadProductsCallIsInProgress = true;
        store.LoadProducts(ProductIdHeader, catalogueIds, permanentIds);
    }

    public bool IsProductAvailable(string? catalogueId) => Find(catalogueId) is not null;

    public string GetPriceString(string? catalogueId) => Find(catalogueId)?.DisplayPrice ?? InAppProduct.PRICE_NOT_AVAILABLE;

    public string GetCurrencyCode(string? catalogueId) => Find(catalogueId)?.CurrencyCode ?? "";

    /// <summary>-1 for an unavailable product.</summary>
    public double GetLocalizedNumericPrice(string? catalogueId) => Find(catalogueId)?.LocalizedPrice ?? -1;

    public string GetProductDescription(string? catalogueId) => Find(catalogueId)?.Description ?? "";

    /// <summary>The price before a discount in percent, with the store's currency symbol; empty if there is no symbol.</summary>
    public string GetPreviousPriceText(string? catalogueId, int discount)
    {
        var price = GetPriceString(catalogueId);
        var symbol = PriceTexts.GetCurrencySymbol(price);
        if (symbol.Length == 0)
            return "";
        var previous = GetPreviousPrice(GetLocalizedNumericPrice(catalogueId), discount);
        return PriceTexts.CurrencySymbolComesBeforePrice(price) ? symbol + previous : previous + symbol;
    }

    void LoadProductsListener.OnProductsLoaded(IReadOnlyList<InAppProduct> products)
    {
        foreach (var product in products)
            productsById.TryAdd(RemoveProductIdHeader(product.Id), product);
        LoadProductsCallIsInProgress = false;
        OnProductsLoaded();
    }

    void LoadProductsListener.OnProductsLoadingFailed()
    {
        LoadProductsCallIsInProgress = false;
        OnProductsLoadingError();
    }

    public abstract void OnPurchaseBegan(InAppPurchase purchase);

    public abstract void OnPurchaseResult(InAppPurchase purchase);

    public abstract void TrackPurchase(InAppPurchase purchase);

    public abstract void OnNativeRestoreResult(bool success);

    protected abstract StoreImplementation SetupStore();

    protected abstract AbstractPurchaseFlow SetupPurchaseFlow();

    protected abstract ValidatorImplementation SetupValidator();

    protected abstract void OnProductsLoaded();

    protected abstract void OnProductsLoadingError();

    protected abstract string GetPreviousPrice(double price, int discount);

    protected override void OnCreated()
    {
        store = SetupStore();
        store.SetProductsLoadingListener(this);
        purchaseFlow = SetupPurchaseFlow();
        purchaseFlow.SetStore(store);
        purchaseFlow.SetListener(this);
        purchaseFlow.SetValidator(SetupValidator());
        store.Init();
        // Registering enables the modules that wait for this manager, so it comes last.
        base.OnCreated();
    }

    InAppProduct? Find(string? catalogueId) => string.IsNullOrEmpty(catalogueId) ? null : productsById.GetValueOrDefault(catalogueId);
}
