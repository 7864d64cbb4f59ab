using Varnu.NotificationHub;
using Result = Varnu.Slot.ChooseTapResult.Types.Result;

namespace Gridora.Server;

/// <summary>
/// A throw at a player of another club. Only a defender who holds a helmet can block it, which uses up that helmet. A throw that
/// scores gains yards and costs the defender experience.
/// </summary>
static class Throws
{
    /// <summary>The product of the slot outcomes that win a throw.</summary>
    public const string Product = "attack";

    public static void Play(World world, Spin spin)
    {
        var rivals = Rivals.Of(world, spin.Player, (spin.Target as PlayTarget)?.Match).FindAll(id => !Protection.Covers(world, id) && !Tutorial.IsRunning(world, id));
        if (rivals.Count == 0)
            return;

        var settings = Settings(world);
        var defender = world.Records.Get<Player>(world.Random.Pick(rivals));
        var hasHelmet = defender.Holds(Products.Helmets, 1);
        var scores = TakeForcedResult(world, spin.Player) ?? (!hasHelmet || world.Random.Next(100) >= settings.Int("blockPercentage"));
        spin.Cards.MinigameOutcome = new()
        {
            ChooseTapResult = new() { Result = scores ? Result.Win : Result.Lose, OpponentId = defender.Id, OpponentDefence = hasHelmet ? 2u : 1u },
        };

        if (scores)
            spin.Yards += Spins.Scale(world, settings.Int("yards") * spin.Multiplier, spin.Target.YardsPercentage);
        var experience = settings.Int(scores ? "experience" : "blockedExperience") * spin.Multiplier;
        spin.Goods.Add((Products.Experience, Spins.Scale(world, experience, spin.Target.ExperiencePercentage)));
        ChargeDefender(world, spin.Player, defender, scores);
    }

    /// <summary>The loss does not grow with the thrower's multiplier, and never costs a level.</summary>
    public static void ChargeDefender(World world, Player thrower, Player defender, bool scores)
    {
        var (product, cost) = scores ? (Products.Experience, Settings(world).Int("lostExperience")) : (Products.Helmets, 1);
        var delta = -(int)Math.Min(cost, defender.Goods.GetValueOrDefault(product));
        var updates = Wallet.Change(world, defender, (product, delta));
        if (defender.IsBot)
            return;

        world.Send(defender.Id, new() { WalletUpdates = updates });
        Inbox.Put(world, defender, thrower, new Notification
        {
            NotificationId = world.Random.NextId(),
            StandardNotification = new() { Style = "lose", ProductId = product, Delta = delta },
        });
        if (scores)
            Protection.CountHit(world, defender);
    }

    public static SheetRow Settings(World world) => world.Content.Settings("throwConfig");

    static bool? TakeForcedResult(World world, Player thrower)
    {
        if (thrower.IsBot)
            return null;
        var feature = world.Feature<MinigamesFeature>();
        (var scores, feature.NextThrowScores) = (feature.NextThrowScores, null);
        return scores;
    }
}
