namespace Gridora.Server;

/// <summary>A running training in which the spinning player's tier is still open.</summary>
sealed record TrainingTarget(World World, Player Player, Training Training) : ISpinTarget
{
    public int YardsPercentage => 100;

    public int ExperiencePercentage => Trainings.ExperiencePercentage(World);

    public static TrainingTarget? Find(World world, Player player, string eventId) =>
        world.Records.Where<Training>(training => training.EventId == eventId) is [{ IsJoined: true, IsOver: false } found]
        && world.Now >= found.Start && found.IsIn(player.Id) && (player.IsBot || Trainings.HasRewardsOn(world, found))
            ? new(world, player, found)
            : null;

    /// <summary>
    /// Yard cards pay only yards, and experience cards only experience: the client pauses after any experience in a training, but
    /// fills that pause with the multiplier's animation only when it is the sole reward.
    /// </summary>
    public SpinOutcome Adapt(SpinOutcome outcome) =>
        outcome.Product != Products.Experience ? outcome : outcome.Card == Spins.Yards ? outcome with { Quantity = 0 } : outcome with { Yards = 0 };

    public void AddYards(uint yards) => Trainings.AddYards(World, Training, Player, yards);
}
