using RewardType = Gridora.TrainingRewards.Types.RewardType;

namespace Gridora.Server;

/// <summary>The rewards of a training.</summary>
static class TrainingPayout
{
    /// <summary>What a final place earns: the first row of the sheet "trainingPrizes" that reaches down to it.</summary>
    public static IEnumerable<(string Product, int Amount)> Prizes(World world, int place) =>
        (world.Content.Rows("trainingPrizes").FirstOrDefault(row => place <= row.Int("last_place"))?.Prizes("prizes") ?? [])
            .Where(prize => prize.Product != SeasonPoints.Product || PassSeason.Active(world) != null);

    /// <summary>Includes the tier rewards that were not collected, because only the training's play screen offers them.</summary>
    public static void EventClosed(World world, Training training) => Pay(world, training, RewardType.EventClosed,
    [
        .. training.ToResult().Score > 0 ? Prizes(world, training.PlaceOf(training.Id)) : [],
        .. TakeBack(world, training, RewardType.TierClosed),
        .. TakeBack(world, training, RewardType.TierPassed),
    ]);

    /// <summary>For outlasting a tier.</summary>
    public static void TierClosed(World world, Training training) =>
        Pay(world, training, RewardType.TierClosed, [(Products.Energy, world.Content.General.Int("trainingTierEnergy"))]);

    /// <summary>For reaching higher tiers for the first time. It includes an uncollected one, because the client keeps only the latest.</summary>
    public static void TiersPassed(World world, Training training, int count) => Pay(world, training, RewardType.TierPassed,
    [
        (SeasonPoints.Product, count * PassSeason.Active(world)?.Row.Int("trainingTierPassedPoints") ?? 0),
        .. TakeBack(world, training, RewardType.TierPassed),
    ]);

    /// <summary>Removes the training's uncollected rewards of a type and returns their goods.</summary>
    static List<(string Product, int Amount)> TakeBack(World world, Training training, RewardType type)
    {
        var box = world.Records.Get<Player>(training.Id).Rewards;
        var taken = box.FindAll(reward => reward.Training?.EventId == training.EventId && reward.Training.RewardType == type);
        box.RemoveAll(taken.Contains);
        return [.. taken.SelectMany(reward => reward.Training.Rewards).Select(line => (line.ProductId, (int)line.Amount))];
    }

    static void Pay(World world, Training training, RewardType type, IEnumerable<(string Product, int Amount)> goods)
    {
        var rewards = new TrainingRewards
        {
            RewardType = type,
            EventId = training.EventId,
            SeasonId = PassSeason.Active(world)?.Id ?? "",
            ExpMultiplierPercentage = (uint)Trainings.ExperiencePercentage(world),
            Result = training.ToResult(),
            Rewards =
            {
                goods.Where(good => good.Amount > 0).GroupBy(good => good.Product, good => good.Amount)
                    .Select(amounts => new RewardResource { ProductId = amounts.Key, Amount = (uint)amounts.Sum() }),
            },
        };
        if (rewards.Rewards.Count > 0)
            RewardBox.Put(world, world.Records.Get<Player>(training.Id), new() { Training = rewards });
    }
}
