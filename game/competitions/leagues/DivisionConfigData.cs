using Gridora.Config;

namespace Gridora.Competitions;

/// <summary>A division's requirements and rewards. Without a row, all values are empty.</summary>
public sealed class DivisionConfigData(IEntryParser? row = null)
{
    /// <summary>1 is the highest.</summary>
    public int DivisionTier { get; } = row?.GetInt("division_tier") ?? 0;

    /// <summary>The number of top teams that are promoted.</summary>
    public int PromotionRequirement { get; } = row?.GetInt("promotion_requirement") ?? 0;

    /// <summary>The number of bottom teams that are relegated.</summary>
    public int RelegationRequirement { get; } = row?.GetInt("relegation_requirement") ?? 0;

    public int MatchBonusQuantity { get; } = row?.GetInt("matchbonus_quantity") ?? 0;

    public string MatchBonusType { get; } = row?.GetString("matchbonus_id") ?? "";

    public int SeasonBonusQuantity { get; } = row?.GetInt("seasonbonus_quantity") ?? 0;

    public string SeasonBonusType { get; } = row?.GetString("seasonbonus_id") ?? "";

    public int SkillbonusQuantity { get; } = row?.GetInt("skillbonus_quantity") ?? 0;

    public string SkillbonusType { get; } = row?.GetString("skillbonus_id") ?? "";

    /// <summary>The prizes for the top places of a season.</summary>
    public IReadOnlyList<string> PlacementPrizesList { get; } = row?.GetStringList("placement_rewards") ?? [];
}
