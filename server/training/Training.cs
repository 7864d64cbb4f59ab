namespace Gridora.Server;

/// <summary>
/// A player's current training, against a board of bots. It lasts a match day; from its middle on, the tiers close one after
/// another, the lowest first, and whoever stands in a closing tier is out.
/// </summary>
[StoredAs("Training")]
sealed class Training : PlayerState
{
    public const int Tiers = 4;
    public const int TierSize = 10;

    public string EventId { get; set; } = "";
    public DateTimeOffset Start { get; set; }
    public int Seconds { get; set; }

    /// <summary>The leader first. Of two with the same yards, the one who had them first is ahead.</summary>
    public List<Trainee> Board { get; set; } = [];

    public int ClosedTiers { get; set; }

    /// <summary>Until the player has opened the play screen, nothing is simulated.</summary>
    public bool IsJoined { get; set; }

    /// <summary>The player's tier has closed.</summary>
    public bool IsOver { get; set; }

    /// <summary>The highest tier for which the player has been paid.</summary>
    public int BestTier { get; set; } = 1;

    /// <summary>When the bots spin next.</summary>
    public DateTimeOffset NextTurn { get; set; }

    public static int TierOf(int place) => Math.Max(1, Tiers - (place - 1) / TierSize);

    /// <summary>From 1; 0 for somebody who is not on the board.</summary>
    public int PlaceOf(string playerId) => Board.FindIndex(row => row.Id == playerId) + 1;

    public bool IsIn(string playerId) => PlaceOf(playerId) is > 0 and var place && TierOf(place) > ClosedTiers;

    public DateTimeOffset Closes(int tier) => Start.AddSeconds(Seconds * (Tiers - 2 + tier) / (2 * (Tiers - 1)));
}

sealed record Trainee(string Id, string Name, uint Yards);
