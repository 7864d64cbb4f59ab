namespace Gridora.Player;

/// <summary>The local player's profile.</summary>
public sealed class UserInfoData : UserData
{
    public string UserId = "";

    /// <summary>Empty while the player is in no team.</summary>
    public string TeamId = "";

    /// <summary>The team that most recently kicked the player.</summary>
    public string KickTeamId = "";

    public string DisplayName = "";
    public string CountryCode = "";

    /// <summary>When the player joined the team, in the protocol's date format.</summary>
    public string LastJoined = "";

    public bool IsPremium;
    public DateTime NextFreeGoldTime;
    public DateTime NextFreeEnergyTime;

    /// <summary>Whether the tutorial is in progress. Its phase and step are zero-based.</summary>
    public bool IsFtue;
    public int FtuePhase;
    public int FtueStep;

    /// <summary>The remaining spins of a new player, during which the multiplier is locked.</summary>
    public int SlotCounter;

    /// <summary>The number of rewards received for referred friends.</summary>
    public int FacebookReferralRewardsConsumed;

    public PlayerStatsData StatsData = new();

    public Varnu.Teams.Player.Types.InviteStatus InviteStatus;

    public override string ToString() => Describe(
        nameof(UserId), nameof(TeamId), nameof(DisplayName), nameof(CountryCode), nameof(IsPremium), nameof(NextFreeGoldTime), nameof(NextFreeEnergyTime),
        nameof(IsFtue), nameof(FtuePhase), nameof(FtueStep), nameof(SlotCounter), nameof(FacebookReferralRewardsConsumed), nameof(LastJoined));
}
