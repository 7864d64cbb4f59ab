namespace Gridora.SeasonPass;

/// <summary>The goods of one rank on one track, and their status.</summary>
public sealed class SeasonItemInfo(PrizeType type)
{
    public PrizeType Type => type;

    /// <summary>Empty if the rank has nothing on this track.</summary>
    public IReadOnlyList<PrizeData> PrizeData { get; set; } = [];

    public ItemDataStatus ItemStatus { get; set; }
}
