using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>Energy that comes back by itself, at the pace of the shop's settings.</summary>
static class Energy
{
    public static uint Most(World world) => (uint)world.Content.ShopSetting("energyRefillMax", 50);
    public static TimeSpan Pause(World world) => TimeSpan.FromSeconds(Math.Max(1, world.Content.ShopSetting("energyRefillTime", 3600)));

    /// <summary>Refills those who are here, and tells them: the message restarts their countdown, also when they were full.</summary>
    public static void Refill(World world)
    {
        foreach (var id in world.Online.Keys)
        {
            var player = world.Records.Get<Player>(id);
            if (player.NextEnergy > world.Now) continue;
            var updates = CatchUp(world, player);
            updates.Context = WalletUpdates.Types.Context.EnergyRefill;
            world.Send(id, new() { WalletUpdates = updates });
        }
    }

    /// <summary>Gives what has come back since somebody last looked.</summary>
    public static WalletUpdates CatchUp(World world, Player player)
    {
        player.NextEnergy = player.NextEnergy.AtMost(world.Now + Pause(world));
        var pauses = player.NextEnergy > world.Now ? 0 : (world.Now - player.NextEnergy).Ticks / Pause(world).Ticks + 1;
        player.NextEnergy += Pause(world) * pauses;

        var room = Math.Max(0, (long)Most(world) - player.Goods.GetValueOrDefault(Products.Energy));
        var refill = pauses * world.Content.ShopSetting("energyRefillStep", 5);
        return Wallet.Change(world, player, (Products.Energy, (int)Math.Min(room, refill)));
    }
}
