namespace Gridora.Server;

[StoredAs("Friends")]
sealed class FriendsState : PlayerState
{
    /// <summary>The ids of the players who are this player's friends on the social network.</summary>
    public List<string> Friends { get; set; } = [];

    /// <summary>Whether the friends who played before this player have been chosen.</summary>
    public bool IsSeeded { get; set; }

    /// <summary>Who brought this player into the game.</summary>
    public string? ReferrerId { get; set; }

    /// <summary>How many referrals have earned the invitation bonus.</summary>
    public int RewardedReferrals { get; set; }

    /// <summary>How many of the player's simulated contacts have been invited.</summary>
    public int InvitedContacts { get; set; }
}
