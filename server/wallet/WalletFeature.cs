using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Balances, energy refills and purchases.</summary>
sealed class WalletFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.SoftPurchaseRequest, (caller, request) => GoldPurchases.Answer(caller, request.SoftPurchaseRequest));
        registry.Request(RequestType.FreeRewardRequest, (caller, _) => FreeGold.Answer(caller));
        registry.Request(RequestType.ValidateTransactionRequest, (caller, request) =>
            Store.Validate(caller, request.ValidateTransactionRequest));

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
        board.MapPost("/give", (string player, string product, int amount) => world.Do(() =>
            world.Send(player, new() { WalletUpdates = Wallet.Change(world, world.Records.Get<Player>(player), (product, amount)) })));
    }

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
