namespace Gridora.SeasonPass;

/// <summary>One good of a season prize.</summary>
public sealed record PrizeData(string Id, int Amount)
{
    /// <summary>The id of an experience prize that amounts to a whole level.</summary>
    public const string LevelUp = "level_up";

    public bool IsLevelUp => Id.Contains(LevelUp);
}
