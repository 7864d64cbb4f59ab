using Google.Protobuf;
using Varnu.Lobby;
using Varnu.Slot;
using Reason = Varnu.Slot.Failure.Types.Reason;

namespace Gridora.Server;

/// <summary>The rule for a spin, for humans and bots alike.</summary>
static class Spins
{
    /// <summary>The product id of yards. They are not kept in the wallet.</summary>
    public const string Yards = "progression";

    static readonly string[] walletProducts = [Products.Experience, Products.Energy, Products.Gold, Products.Helmets];

    /// <summary>Replies exactly once: the client has no timeout for a spin.</summary>
    public static void Answer(Caller caller, SlotRequest request)
    {
        var (world, player) = (caller.World, caller.Player);
        var table = SpinTable.Of(world.Content);
        // A row's minimum energy only limits what can be chosen; the choice stays valid when the energy falls below it.
        if (!table.Multipliers.Any(row => row.Multiplier == request.Multiplier))
            Refuse(caller, Reason.ServerError);
        else if (FindTarget(world, player, request) is not { } target)
            Refuse(caller, Reason.InvalidMatch);
        else if (!player.Holds(Products.Energy, (int)request.Multiplier))
            Refuse(caller, Reason.InsufficientEnergy);
        else
        {
            var spin = Draw(world, table, player, target, (int)request.Multiplier);
            world.Raise(new SpinDrawn(spin));
            Pay(caller, spin);
        }
    }

    static ISpinTarget? FindTarget(World world, Player player, SlotRequest request) =>
        request.EventId.Length == 0 ? PlayTarget.Find(world, player, request) : TrainingTarget.Find(world, player, request.EventId);

    static void Refuse(Caller caller, Reason reason)
    {
        caller.Reply(new() { SlotResponse = new() { Failure = new() { Reason = reason } } });
        // The client has already deducted the cost, and a failure carries no balance.
        caller.Reply(new() { WalletUpdates = Wallet.Change(caller.World, caller.Player, (Products.Energy, 0)) });
    }

    static Spin Draw(World world, SpinTable table, Player player, ISpinTarget target, int multiplier)
    {
        var outcome = (player.IsBot ? null : TakeForcedOutcome(world, table)) ?? table.Draw(world.Random, world.Feature<SpinsFeature>().DrawsMinigames);
        outcome = target.Adapt(outcome);
        var spin = new Spin { Player = player, Target = target, Outcome = outcome, Multiplier = multiplier };
        spin.Cards.CardsIds.AddRange(SpinTable.Deal(outcome, world.Random));

        spin.Yards = Scale(world, outcome.Yards * multiplier, target.YardsPercentage);
        AddRewardLine(spin, Yards, spin.Yards);

        var quantity = Scale(world, outcome.Quantity * multiplier, outcome.Product == Products.Experience ? target.ExperiencePercentage : 100);
        AddRewardLine(spin, outcome.Product, quantity);
        if (walletProducts.Contains(outcome.Product))
            spin.Goods.Add((outcome.Product, quantity));
        return spin;
    }

    static SpinOutcome? TakeForcedOutcome(World world, SpinTable table)
    {
        var feature = world.Feature<SpinsFeature>();
        var outcome = table.Find(feature.NextOutcome);
        feature.NextOutcome = null;
        return outcome;
    }

    /// <summary>Rounds up or down at random, so that a small bonus also counts on small amounts.</summary>
    public static int Scale(World world, int amount, int percentage) => (int)(((long)amount * percentage + world.Random.Next(100)) / 100);

    static void AddRewardLine(Spin spin, string product, int quantity)
    {
        if (product.Length > 0 && quantity > 0)
            spin.Cards.SlotRewards.Add(new SlotReward { ProductId = product, Quantity = (uint)quantity });
    }

    static void Pay(Caller caller, Spin spin)
    {
        var updates = Wallet.Change(caller.World, spin.Player, [(Products.Energy, -spin.Multiplier), .. spin.Goods]);
        // The minigame screens read the yards won from the wallet updates.
        if (spin.Yards > 0)
            updates.Updates.Add(new WalletUpdates.Types.Update { ProductId = Yards, DeltaAmount = spin.Yards });
        spin.Cards.Extension = updates.ToByteString();
        caller.Reply(new() { SlotResponse = new() { Cards = spin.Cards } });

        // After the reply: the client holds back its own yards only once it knows that a reveal is running.
        if (spin.Yards > 0)
            spin.Target.AddYards((uint)spin.Yards);
    }
}
