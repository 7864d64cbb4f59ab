/*
 * Answers a request to buy with gold, resolving the offer through ShopSheets and booking goods and
 * price in a single wallet change.
 */
using Varnu.Lobby;
using Failure = Varnu.Lobby.SoftPurchaseResponse.Types.Failure;

namespace Gridora.Server;

/// <summary>Purchases paid with gold, at the prices in the shop's sheets.</summary>
static class GoldPurchases
{
    public static SoftPurchaseResponse Buy(Caller caller, SoftPurchaseRequest request)
    {
        var response = new SoftPurchaseResponse { PurchaseId = request.PurchaseId, SoftPurchaseEventId = PurchaseEventIds.Next(caller.World) };
        // The first failing check decides the answer and leaves the wallet untouched. On success
        // the price joins the goods as a negative amount, so 30 gold becomes -30.
        if (caller.World.Content.Offer(request.PurchaseId, "soft_purchase") is not { } offer)
            response.Failure = Failure.PurchaseNotFound;
        else if (offer.Goods.Count == 0)
            response.Failure = Failure.BundleNotFound;
        else if (!caller.Player.Holds(Products.Gold, offer.Price))
            response.Failure = Failure.InsufficientFunds;
        else
            response.Success = Wallet.Change(caller.World, caller.Player, [.. offer.Goods, (Products.Gold, -offer.Price)]);
        return response;
    }
}
