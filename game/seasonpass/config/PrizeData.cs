namespace Gridora.SeasonPass;

/// <summary>One good of a season prize.</summary>
public sealed record PrizeData(string Id, int Amount)
{
    /// <summary>The id of an experience prize that amounts to a whole level.</summary>
    public const string LevelUp = "level_up";

    public bool IsLevelUp => Id.Contains(LevelUp);

    /// <summary>Whether the amount depends on the player's level.</summary>
    public bool IsExperience => Id.Contains("xp") || Id.Contains("level");
}
