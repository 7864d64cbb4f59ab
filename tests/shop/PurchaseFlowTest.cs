/*
 * Runs both purchase flows against one recording object that serves as store, validator and
 * listener. The test starts a purchase and reports the store's success by hand. From there the
 * flow calls Peers, and Peers answers synchronously through the flow's callbacks until the
 * purchase is tracked. The recorded words give the order of steps, which is where the two flows
 * differ.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Shop;
using Gridora.Tests.Core;

namespace Gridora.Tests.Shop;

public sealed class PurchaseFlowTest : CoreTest
{
    [Theory]
    [InlineData(true, "began validate consume result track")]
    [InlineData(false, "began consume result validate track")]
    public void The_two_flows_order_validation_and_consumption_differently(bool isMultiplayer, string steps)
    {
        var node = Node.Make("purchases");
        AbstractPurchaseFlow flow = isMultiplayer ? node.Add<MultiplayerFlow>() : node.Add<SinglePlayerFlow>();
        var peers = new Peers(flow);
        flow.SetStore(peers);
        flow.SetValidator(peers);
        flow.SetListener(peers);

        flow.PurchaseProduct("app.", "gold", "");
        // The first purchase is still open, so this one must be dropped. A second "began" in the
        // steps would show that it got through.
        flow.PurchaseProduct("app.", "second", "");
        flow.Delegate_OnPurchaseResult(new("app.gold", "", PurchaseStoreResult.StoreResult.Success));

        Assert.Equal(steps, string.Join(' ', peers.Steps));
        // The flow has to be free again after tracking, or no further purchase could start.
        Assert.False(flow.PurchaseIsInProgress);
    }

    /// <summary>A store and a validator that agree at once, and a listener; all record their calls.</summary>
    sealed class Peers(AbstractPurchaseFlow flow) : StoreImplementation, ValidatorImplementation, PurchaseFlowListener
    {
        public List<string> Steps { get; } = [];

        public bool IsAskingPlayer => false;

        /// <summary>
        /// Reports only the beginning, which leaves the purchase open until the test delivers the
        /// store's result.
        /// </summary>
        public void PurchaseProduct(string header, string catalogueId, string payload) => flow.Delegate_OnPurchaseBegan(header + catalogueId);

        public void ConsumeProduct(InAppPurchase purchase)
        {
            // Recorded before the callback, because the flow carries on inside that call and adds
            // later steps.
            Steps.Add("consume");
            flow.Delegate_OnConsumeResult(new(purchase.fullProductId, true));
        }

        public void ValidatePurchase(string fullProductId, string payload, GenericParameters parameters)
        {
            Steps.Add("validate");
            flow.Listener_OnValidationResult(new(fullProductId, true));
        }

        public void OnPurchaseBegan(InAppPurchase purchase) => Steps.Add("began");
        public void OnPurchaseResult(InAppPurchase purchase) => Steps.Add("result");
        /// <summary>
        /// "incomplete" breaks the comparison if the flow tracks a purchase before both validation
        /// and consumption have succeeded.
        /// </summary>
        public void TrackPurchase(InAppPurchase purchase) => Steps.Add(purchase is { validationIsSuccessful: true, consumeIsSuccessful: true } ? "track" : "incomplete");
        public void OnNativeRestoreResult(bool success) { }
        public void SetProductsLoadingListener(LoadProductsListener listener) { }
        public void SetPurchaseFlowDelegate(PurchaseFlowDelegate purchaseFlow) { }
        public void SetValidatorListener(ValidatorListener listener) { }
        public void Init() { }
        public void LoadProducts(string header, IReadOnlyList<string> catalogueIds, IReadOnlyList<string> permanentIds) { }
        public void RequestRestoreAllPurchases() { }
    }
}
