using Varnu.Slot;

namespace Gridora.Server;

/// <summary>
/// How a bot uses the slot machine. Its strength is its average multiplier, which the sheet "botMultipliers" gives for each division.
/// A bot that is asleep does not spin.
/// </summary>
static class BotSpins
{
    /// <summary>The time that a person needs for one spin, in seconds.</summary>
    public const int ShortestPause = 2;

    /// <summary>A side's form for one match, in percent. Without it, one active human would decide nearly every match.</summary>
    public static int DrawForm(World world)
    {
        var spread = Math.Clamp(world.Content.General.Int("botFormPercentage"), 0, 100);
        return world.Random.Next(100 - spread, 100 + spread + 1);
    }

    /// <summary>Each point behind makes a side play one percent harder, each point ahead one percent less hard, so that most matches stay open.</summary>
    public static void Spin(World world, Player bot, Match match, Play play)
    {
        var behind = (long)match.AwayScore - match.HomeScore;
        var form = bot.ClubId == match.Fixture.Home ? match.HomeForm + behind : match.AwayForm - behind;
        Spin(world, bot, new() { MatchId = match.Id, ActionId = play.Id }, AverageMultiplier(world, bot, "match") * form / 100);
    }

    public static void Spin(World world, Player bot, Training training) =>
        Spin(world, bot, new() { EventId = training.EventId }, AverageMultiplier(world, bot, "training"));

    static void Spin(World world, Player bot, SlotRequest request, double average)
    {
        var (multiplier, minEnergy) = ChooseMultiplier(world, average);
        // Bots neither shop nor collect rewards, which is where humans get most of their energy.
        var needed = Math.Max(multiplier, minEnergy);
        if (!bot.Holds(Products.Energy, needed))
            Wallet.Change(world, bot, (Products.Energy, Math.Max(needed, (int)Energy.Max(world))));

        request.Multiplier = (uint)multiplier;
        Bots.TrySend(world, bot, new() { SlotRequest = request });
    }

    static double AverageMultiplier(World world, Player bot, string column)
    {
        var division = world.Records.Find<Club>(bot.ClubId ?? "")?.Division ?? Leagues.Divisions;
        return world.Content.Find("botMultipliers", "division", division.ToString())?.Double(column, 1) ?? 1;
    }

    /// <summary>One of the play screen's two multipliers next to the average, so often that they add up to it.</summary>
    static (int Multiplier, int MinEnergy) ChooseMultiplier(World world, double average)
    {
        var rows = SpinTable.Of(world.Content).Multipliers;
        var lower = rows.LastOrDefault(row => row.Multiplier <= average, rows[0]);
        var upper = rows.FirstOrDefault(row => row.Multiplier > average, lower);
        return world.Random.NextDouble() * (upper.Multiplier - lower.Multiplier) < average - lower.Multiplier ? upper : lower;
    }
}
