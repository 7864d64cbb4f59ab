namespace Gridora.SeasonPass;

/// <summary>One rank of a season, as configured. It is passed at <paramref name="Points"/>, counted from the season's start.</summary>
public sealed record GR_SeasonProgressionConfigData(
    int Rank, int Points, bool IsMaxRank, IReadOnlyList<PrizeData> FreePrizes, IReadOnlyList<PrizeData> PremiumPrizes);
