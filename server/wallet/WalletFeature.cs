/*
 * Connects wallet requests, events and routes to the code that does the work. Gold and store
 * purchases both pass through one method, which either runs the purchase or acts out a fault that
 * the switchboard set beforehand. That fault is shared by all players and used up by the next
 * purchase, whoever makes it. Energy is also hooked to the tick and to logins, and a new account
 * gets its first goods here.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;
using GoldFailure = Varnu.Lobby.SoftPurchaseResponse.Types.Failure;
using StoreFailure = Varnu.Lobby.ValidateTransactionResponse.Types.PurchaseFailure;

namespace Gridora.Server;

/// <summary>Balances, energy refills and purchases.</summary>
sealed class WalletFeature : Feature
{
    PurchaseFault nextFault;

    public override void Register(Registry registry)
    {
        // The refusal is built for every request, but the purchase is a delegate, so refusing
        // changes no balance.
        registry.Request(RequestType.SoftPurchaseRequest, (caller, request) => Purchase(caller,
            () => new() { SoftPurchaseResponse = GoldPurchases.Buy(caller, request.SoftPurchaseRequest) },
            refusal: new()
            {
                SoftPurchaseResponse = new() { PurchaseId = request.SoftPurchaseRequest.PurchaseId, Failure = GoldFailure.InternalError },
            }));
        registry.Request(RequestType.FreeRewardRequest, (caller, _) => FreeGold.Answer(caller));
        registry.Request(RequestType.ValidateTransactionRequest, (caller, request) => Purchase(caller,
            () => new() { ValidateTransactionResponse = Store.Redeem(caller.World, caller.Player, request.ValidateTransactionRequest) },
            refusal: new()
            {
                ValidateTransactionResponse = new()
                {
                    TransactionId = request.ValidateTransactionRequest.TransactionId,
                    PurchaseFailure = StoreFailure.InternalError,
                },
            }));

        registry.EverySecond(Energy.Refill);
        registry.On<AccountCreated>((world, created) => GiveStartingGoods(world, created.Player));
        registry.On<LoggingIn>((world, login) => Energy.CatchUp(world, login.Player));
    }

    public override void MapRoutes(IEndpointRouteBuilder routes, World world)
    {
        // Called by the simulated app store after the player has "paid".
        routes.MapPost("/store/purchase/{product}", (string product) => HttpResults.Json(world.Do(() => Store.Sell(world, product))));
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        // A negative amount takes goods away, down to zero, and enough experience raises the
        // level. An unknown player id throws.
        board.MapPost("/give", (string player, string product, int amount) => world.Do(() =>
            world.Send(player, new() { WalletUpdates = Wallet.Change(world, world.Records.Get<Player>(player), (product, amount)) })));
        board.MapPost("/purchase", (PurchaseFault next) => world.Do(() => { nextFault = next; }));
    }

    /// <summary>
    /// With LoseReply the goods are granted but the client hears nothing. If it submits the same
    /// store receipt again, Redeem answers AlreadyExists, and the totals sent before that refusal
    /// correct its balances.
    /// </summary>
    void Purchase(Caller caller, Func<FromServer> buy, FromServer refusal)
    {
        var fault = nextFault;
        // Cleared before the purchase runs, so that one which throws does not pass its fault on to
        // the next.
        nextFault = PurchaseFault.None;
        if (fault == PurchaseFault.None)
        {
            var answer = buy();
            // A refusal carries no balance, and its cause can be a client that has missed the reply to an earlier purchase.
            if (answer is not ({ SoftPurchaseResponse.Success: not null } or { ValidateTransactionResponse.PurchaseSuccess: not null }))
                caller.Reply(new() { WalletUpdates = Wallet.Totals(caller.Player) });
            caller.Reply(answer);
        }
        else if (fault == PurchaseFault.Refuse)
            caller.Reply(refusal);
        else if (fault == PurchaseFault.LoseReply)
            buy();
    }

    /// <summary>
    /// Experience gets an entry although it is zero, because Wallet.Totals lists the goods that
    /// have one.
    /// </summary>
    static void GiveStartingGoods(World world, Player player)
    {
        player.Goods[Products.Energy] = Energy.Max(world);
        player.Goods[Products.Gold] = 20;
        player.Goods[Products.Helmets] = 2;
        player.Goods[Products.Experience] = 0;
        player.NextEnergy = world.Now + Energy.Interval(world);
        player.NextFreeGold = world.Now;
    }
}
