using Varnu.Slot;

namespace Gridora.Server;

/// <summary>How a bot uses the slot machine.</summary>
static class BotSpins
{
    /// <summary>The time that a person needs for one spin, in seconds.</summary>
    public const int ShortestPause = 2;

    /// <summary>A bot restocks one more full energy bar for every this many levels, which lets it use higher multipliers.</summary>
    const int LevelsPerBar = 6;

    /// <summary>Sends the request with a multiplier that the bot could choose on the play screen. Does nothing while it is asleep.</summary>
    public static void Spin(World world, Player bot, SlotRequest request)
    {
        // Bots neither shop nor collect rewards, which is where humans get most of their energy.
        if (!bot.Holds(Products.Energy, 1))
            Wallet.Change(world, bot, (Products.Energy, (int)(Energy.Max(world) * (1 + bot.Level / LevelsPerBar))));

        var offered = SpinTable.Of(world.Content).Multipliers.Where(row => bot.Holds(Products.Energy, Math.Max(row.MinEnergy, row.Multiplier)));
        request.Multiplier = (uint)world.Random.Pick([.. offered.Select(row => row.Multiplier).DefaultIfEmpty(1)]);
        Bots.TrySend(world, bot, new() { SlotRequest = request });
    }
}
