using System.Text.Json.Serialization;
using Varnu.Lobby;
using Varnu.NotificationHub;

namespace Gridora.Server;

/// <summary>A human's account or a bot. Do not add fields for a new feature: derive a <see cref="PlayerState"/> instead.</summary>
[StoredAs("Player")]
sealed class Player : Record
{
    public string Name { get; set; } = "";
    public string Country { get; init; } = "us";
    public bool IsBot { get; init; }

    /// <summary>The external login providers linked to this account.</summary>
    public List<AccountLoginRealm> Services { get; set; } = [];

    public string? ClubId { get; set; }
    public DateTimeOffset JoinedClub { get; set; }
    public string? KickedFrom { get; set; }

    public uint Level { get; set; } = 1;
    /// <summary>How much of each product the player holds, by product id.</summary>
    public Dictionary<string, uint> Goods { get; set; } = [];
    public DateTimeOffset NextEnergy { get; set; }
    public DateTimeOffset NextFreeGold { get; set; }

    /// <summary>Uncollected rewards, oldest first.</summary>
    public List<Reward> Rewards { get; set; } = [];

    /// <summary>Inbox entries, oldest first.</summary>
    public List<Notification> Inbox { get; set; } = [];

    /// <summary>The tutorial phase reached, from 1.</summary>
    [JsonPropertyName("GuidePhase")]
    public uint TutorialPhase { get; set; } = 1;
    public DateTimeOffset LastSeen { get; set; }

    public ulong Points { get; set; }
    public ulong Yards { get; set; }
    public ulong Touchdowns { get; set; }
    public ulong GamesWon { get; set; }
    public ulong GamesLost { get; set; }

    /// <summary>Experience that completes the level, counted from its start.</summary>
    public uint LevelExperience => Level * Level * 100;
}
