using Varnu.Lobby;
using Varnu.NotificationHub;

namespace Gridora.Server;

/// <summary>Somebody who plays: a person's account, or one of the world's own people.</summary>
[StoredAs("Player")]
sealed class Player : Record
{
    public string Name { get; set; } = "";
    public string Country { get; init; } = "us";
    public bool IsBot { get; init; }

    /// <summary>Where else this account has an owner.</summary>
    public List<AccountLoginRealm> Services { get; set; } = [];

    public string? ClubId { get; set; }
    public DateTimeOffset JoinedClub { get; set; }
    public string? KickedFrom { get; set; }

    public uint Level { get; set; } = 1;
    /// <summary>How much of each product the player holds, by product id.</summary>
    public Dictionary<string, uint> Goods { get; set; } = [];
    public DateTimeOffset NextEnergy { get; set; }
    public DateTimeOffset NextFreeGold { get; set; }

    /// <summary>Rewards that wait to be collected, the oldest first.</summary>
    public List<Reward> Rewards { get; set; } = [];

    /// <summary>The last match that the player was rewarded for watching.</summary>
    public string LiveReward { get; set; } = "";

    /// <summary>News that wait to be read, the oldest first.</summary>
    public List<Notification> Inbox { get; set; } = [];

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
