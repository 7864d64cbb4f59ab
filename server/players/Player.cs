namespace Gridora.Server;

/// <summary>Somebody who plays: a person's account, or one of the world's own people.</summary>
sealed class Player : Record
{
    public string Name { get; set; } = "";
    public string Country { get; init; } = "us";
    public bool IsBot { get; init; }

    public string? ClubId { get; set; }
    public DateTimeOffset JoinedClub { get; set; }

    public uint Level { get; set; } = 1;
    /// <summary>How much of each product the player holds, by product id.</summary>
    public Dictionary<string, uint> Goods { get; set; } = [];
    public DateTimeOffset NextEnergy { get; set; }
    public DateTimeOffset NextFreeGold { get; set; }

    /// <summary>Rewards that wait to be collected: serialized <see cref="Reward"/> messages by their id.</summary>
    public Dictionary<string, byte[]> Rewards { get; set; } = [];

    /// <summary>How far the guided start has been followed, counted from 1.</summary>
    public uint GuidePhase { get; set; } = 1;
    public DateTimeOffset LastSeen { get; set; }

    public ulong Points { get; set; }
    public ulong Yards { get; set; }
    public ulong Touchdowns { get; set; }
    public ulong GamesWon { get; set; }
    public ulong GamesLost { get; set; }

    /// <summary>Experience that completes the level, counted from its start.</summary>
    public uint LevelExperience => Level * Level * 100;
}
