using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>Energy regeneration, at the rate in the shop's settings.</summary>
static class Energy
{
    public static uint Max(World world) => (uint)world.Content.ShopSetting("energyRefillMax", 50);
    public static TimeSpan Interval(World world) => TimeSpan.FromSeconds(Math.Max(1, world.Content.ShopSetting("energyRefillTime", 3600)));

    /// <summary>
    /// Refills online players. The update is sent even at full energy, because it restarts the client's countdown; so also when the clock
    /// has been set back.
    /// </summary>
    public static void Refill(World world)
    {
        foreach (var id in world.Online.Keys)
        {
            var player = world.Records.Get<Player>(id);
            var left = player.NextEnergy - world.Now;
            if ((left > TimeSpan.Zero && left <= Interval(world)) || Tutorial.HoldsEnergy(world, player))
                continue;
            var updates = CatchUp(world, player);
            updates.Context = WalletUpdates.Types.Context.EnergyRefill;
            world.Send(id, new() { WalletUpdates = updates });
        }
    }

    /// <summary>Grants the energy regenerated since the last refill.</summary>
    public static WalletUpdates CatchUp(World world, Player player)
    {
        player.NextEnergy = player.NextEnergy.AtMost(world.Now + Interval(world));
        var intervals = player.NextEnergy > world.Now ? 0 : (world.Now - player.NextEnergy).Ticks / Interval(world).Ticks + 1;
        player.NextEnergy += Interval(world) * intervals;

        var space = Math.Max(0, (long)Max(world) - player.Goods.GetValueOrDefault(Products.Energy));
        var refill = intervals * world.Content.ShopSetting("energyRefillStep", 5) * SeasonTrack.RefillMultiplier(world, player);
        return Wallet.Change(world, player, (Products.Energy, (int)Math.Min(space, refill)));
    }
}
