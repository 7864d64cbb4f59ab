/*
 * Receives the outcome of a product load; InAppManager clears its in-progress flag on either call.
 */
namespace Gridora.Shop;

public interface LoadProductsListener
{
    void OnProductsLoaded(IReadOnlyList<InAppProduct> products);

    void OnProductsLoadingFailed();
}
