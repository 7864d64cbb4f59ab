namespace Gridora.Server;

/// <summary>A player's past seasons and trophies. Bots have one too.</summary>
[StoredAs("Career")]
sealed class PlayerCareer : PlayerState
{
    /// <summary>The latest ones, oldest first.</summary>
    public List<CareerSeason> Seasons { get; set; } = [];

    public List<TrophyCount> Trophies { get; set; } = [];

    /// <summary>How many of <see cref="Player.Points"/> were scored before the player's current spell with a club.</summary>
    public ulong RecordedPoints { get; set; }
}

/// <summary>A player's spell with a club in one season. It has no result if the player left before the end, or came too late to share in it.</summary>
sealed record CareerSeason(int Season, string ClubId, string ClubName, uint Crest, uint Division, uint Points, ClubSeason? Result);
