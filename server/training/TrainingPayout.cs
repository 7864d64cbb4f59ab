using RewardType = Gridora.TrainingRewards.Types.RewardType;

namespace Gridora.Server;

/// <summary>The rewards of a training.</summary>
static class TrainingPayout
{
    /// <summary>What a final place earns: the first row of the sheet "trainingPrizes" that reaches down to it.</summary>
    public static IEnumerable<(string Product, int Amount)> Prizes(World world, int place) =>
        (world.Content.Rows("trainingPrizes").FirstOrDefault(row => place <= row.Int("last_place"))?.Prizes("prizes") ?? [])
            .Where(prize => prize.Product != SeasonPoints.Product || PassSeason.Active(world) != null);

    public static void EventClosed(World world, Training training) =>
        Pay(world, training, RewardType.EventClosed, Prizes(world, training.PlaceOf(training.Id)));

    /// <summary>For outlasting a tier.</summary>
    public static void TierClosed(World world, Training training) =>
        Pay(world, training, RewardType.TierClosed, [(Products.Energy, world.Content.General.Int("trainingTierEnergy"))]);

    /// <summary>For reaching higher tiers for the first time.</summary>
    public static void TiersPassed(World world, Training training, int count) => Pay(
        world, training, RewardType.TierPassed, [(SeasonPoints.Product, count * PassSeason.Active(world)?.Row.Int("trainingTierPassedPoints") ?? 0)]);

    static void Pay(World world, Training training, RewardType type, IEnumerable<(string Product, int Amount)> goods)
    {
        var rewards = new TrainingRewards
        {
            RewardType = type,
            EventId = training.EventId,
            SeasonId = PassSeason.Active(world)?.Id ?? "",
            ExpMultiplierPercentage = (uint)Trainings.ExperiencePercentage(world),
            Result = training.ToResult(),
            Rewards = { goods.Where(good => good.Amount > 0).Select(good => new RewardResource { ProductId = good.Product, Amount = (uint)good.Amount }) },
        };
        if (rewards.Rewards.Count > 0) RewardBox.Put(world, world.Records.Get<Player>(training.Id), new() { Training = rewards });
    }
}
