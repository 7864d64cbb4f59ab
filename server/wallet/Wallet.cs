using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>The goods that a wallet holds, as the protocol names them.</summary>
static class Products
{
    public const string Experience = "xp";
    public const string Energy = "energy";
    public const string Gold = "hard_currency";
    public const string Helmets = "defence";
}

static class Wallet
{
    /// <summary>What a new level brings besides the level.</summary>
    static readonly (string Product, int Amount)[] levelReward = [(Products.Energy, 10), (Products.Gold, 2)];

    public static bool Holds(this Player player, string product, int amount) => player.Goods.GetValueOrDefault(product) >= amount;

    /// <summary>
    /// Adds goods, or removes them for negative amounts. Put the result in the reply, or send it as a message of its own.
    /// </summary>
    public static WalletUpdates Change(World world, Player player, params IReadOnlyCollection<(string Product, int Amount)> changes)
    {
        var level = player.Level;
        foreach (var (product, amount) in changes)
            player.Goods[product] = (uint)Math.Clamp(player.Goods.GetValueOrDefault(product) + (long)amount, 0, int.MaxValue);
        while (player.Goods.GetValueOrDefault(Products.Experience) >= player.LevelExperience)
        {
            player.Goods[Products.Experience] -= player.LevelExperience;
            player.Level++;
            GiveLevelReward(world, player);
        }

        var updates = Describe(player, changes);
        if (player.Level != level)
            updates.ProfileUpdates = DescribeLevel(player);
        return updates;
    }

    /// <summary>All balances and the level, for a client whose own count may be wrong.</summary>
    public static WalletUpdates Totals(Player player)
    {
        var totals = Describe(player, player.Goods.Keys.Select(product => (product, 0)));
        totals.ProfileUpdates = DescribeLevel(player);
        return totals;
    }

    static UserProfile DescribeLevel(Player player) => new()
    {
        Fields =
        {
            ["level"] = PlayerMessages.Number(player.Level),
            ["level_xp_up"] = PlayerMessages.Number(player.LevelExperience),
        },
    };

    static void GiveLevelReward(World world, Player player)
    {
        foreach (var (product, amount) in levelReward)
            player.Goods[product] = player.Goods.GetValueOrDefault(product) + (uint)amount;

        // The client does not change balances on LevelUp, so a wallet update follows.
        world.Send(player.Id, new()
        {
            LevelUp = new()
            {
                Level = player.Level,
                Rewards = { levelReward.Select(good => new UserWalletItem { ProductId = good.Product, Quantity = (ulong)good.Amount }) },
            },
        });
        var goods = Describe(player, levelReward);
        goods.Context = WalletUpdates.Types.Context.LevelUp;
        world.Send(player.Id, new() { WalletUpdates = goods });
    }

    static WalletUpdates Describe(Player player, IEnumerable<(string Product, int Amount)> changes) => new()
    {
        Updates =
        {
            changes.Select(change => new WalletUpdates.Types.Update
            {
                ProductId = change.Product,
                FinalAmount = player.Goods[change.Product],
                DeltaAmount = change.Amount,
            }),
        },
    };
}
