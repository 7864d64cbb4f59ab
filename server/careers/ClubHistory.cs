namespace Gridora.Server;

/// <summary>A club's completed seasons and its trophies. Its id is the club's.</summary>
[StoredAs("ClubHistory")]
sealed class ClubHistory : Record
{
    /// <summary>The latest ones, oldest first.</summary>
    public List<ClubSeason> Seasons { get; set; } = [];

    /// <summary>Includes those of seasons that are no longer listed.</summary>
    public List<TrophyCount> Trophies { get; set; } = [];
}

/// <param name="Place">In the division's table, from 1.</param>
sealed record ClubSeason(int Season, uint Division, int Place, int? CupPlace);

/// <summary>How often a place of a competition was reached in a division.</summary>
sealed record TrophyCount(uint Division, string Competition, int Place, uint Count);
