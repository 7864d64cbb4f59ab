using Gridora.Player;
using Gridora.Ui;

namespace Gridora.SeasonPass;

/// <summary>One rank as the screens show it: with the amounts for the player's level, and the statuses of its prizes.</summary>
public sealed class SeasonPassData : ListItemData
{
    readonly GR_SeasonProgressionConfigData row;

    public SeasonPassData(GR_SeasonProgressionConfigData row)
    {
        this.row = row;
        UpdateRewardValues();
        UpdateDataStatus();
    }

    public int Rank => row.Rank;

    /// <summary>The season points at which the rank is passed.</summary>
    public int Points => row.Points;

    public SeasonItemInfo FreePrizeData { get; } = new(PrizeType.FREE);

    public SeasonItemInfo PremiumPrizeData { get; } = new(PrizeType.PREMIUM1);

    /// <summary>The track that the rank's row shows. It differs from <see cref="ToClaim"/> only if a sheet fills both tracks of a rank.</summary>
    public SeasonItemInfo Shown => PremiumPrizeData.PrizeData.Count > 0 ? PremiumPrizeData : FreePrizeData;

    public SeasonItemInfo ToClaim => FreePrizeData.PrizeData.Count > 0 ? FreePrizeData : Shown;

    public SeasonItemInfo Track(PrizeType type) => type == PrizeType.FREE ? FreePrizeData : PremiumPrizeData;

    public void UpdateDataStatus()
    {
        if (GR_SeasonManager.Get() is not { } season)
            return;
        FreePrizeData.ItemStatus = season.GetItemStatus(Rank, PrizeType.FREE);
        PremiumPrizeData.ItemStatus = season.GetItemStatus(Rank, PrizeType.PREMIUM1);
    }

    /// <summary>Computes the amounts again, after the player's level has changed.</summary>
    public void UpdateRewardValues()
    {
        FreePrizeData.PrizeData = [.. row.FreePrizes.Select(ForPlayerLevel)];
        PremiumPrizeData.PrizeData = [.. row.PremiumPrizes.Select(ForPlayerLevel)];
    }

    /// <summary>The sheet gives experience as a percentage of the current level's cap; all of it is shown as one level.</summary>
    static PrizeData ForPlayerLevel(PrizeData prize)
    {
        if (!prize.IsExperience)
            return prize;
        var cap = PlayerData.UserSkill.MaxExperience;
        var amount = cap * (ulong)prize.Amount / 100;
        // The cap is 0 while the player is disconnected.
        return new(cap > 0 && amount == cap ? PrizeData.LevelUp : prize.Id, (int)amount);
    }
}
