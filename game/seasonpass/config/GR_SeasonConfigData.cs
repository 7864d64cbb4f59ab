namespace Gridora.SeasonPass;

/// <summary>One season, as configured.</summary>
public sealed class GR_SeasonConfigData
{
    /// <summary>The default row takes the id of the season that it stands in for.</summary>
    public required string ID { get; set; }

    /// <summary>The lowest player level that sees the season.</summary>
    public int LevelLock { get; init; }

    /// <summary>The reader skips the season in older clients.</summary>
    public int MinClientVersion { get; init; }

    /// <summary>The catalogue id of the gold pass.</summary>
    public string PassPurchase { get; init; } = "";

    /// <summary>The name of the bundle with the season's art.</summary>
    public string Package { get; init; } = "";

    public string SeasonNameId { get; init; } = "";

    public string SeasonRankConfigurationId { get; init; } = "";

    /// <summary>The points for each match event, with the event's text id.</summary>
    public IReadOnlyList<(string TextId, int Points)> PointsRules { get; init; } = [];

    /// <summary>The ranks after whose claim the gold pass is offered.</summary>
    public IReadOnlyList<int> UpsellTiers { get; init; } = [];

    /// <summary>The factor of the free energy refill for holders of the gold pass.</summary>
    public int EnergyRefillMultiplier { get; init; } = 1;

    /// <summary>The ranks by number, in the order of the sheet. Empty until the season is the current one.</summary>
    public IReadOnlyDictionary<int, GR_SeasonProgressionConfigData> Progression { get; set; } = new Dictionary<int, GR_SeasonProgressionConfigData>();
}
