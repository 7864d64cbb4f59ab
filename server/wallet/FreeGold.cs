namespace Gridora.Server;

/// <summary>The shop's free gold, claimable every few hours.</summary>
static class FreeGold
{
    static readonly TimeSpan pause = TimeSpan.FromHours(4);

    /// <summary>When the player may take it again.</summary>
    public static DateTimeOffset Next(World world, Player player) => player.NextFreeGold = player.NextFreeGold.AtMost(world.Now + pause);

    public static void Answer(Caller caller)
    {
        var (world, player) = (caller.World, caller.Player);
        if (Next(world, player) is var next && next > world.Now)
        {
            caller.Reply(new()
            {
                FreeRewardResponse = new()
                {
                    SecondsToNextReward = (uint)next.SecondsFrom(world.Now),
                    Failure = Varnu.Lobby.FreeRewardResponse.Types.Failure.NotEligible,
                },
            });
            return;
        }

        player.NextFreeGold = world.Now + pause;
        caller.Reply(new()
        {
            FreeRewardResponse = new()
            {
                SecondsToNextReward = (uint)pause.TotalSeconds,
                // The client does not read this: it adds the same setting to its wallet by itself.
                Success = Wallet.Change(world, player, (Products.Gold, world.Content.ShopSetting("freeRewardAmount", 1))),
            },
        });
    }
}
