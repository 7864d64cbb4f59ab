namespace Gridora.Player;

/// <summary>The own player's profile.</summary>
public sealed class UserInfoData : UserData
{
    public string UserId = "";

    /// <summary>Empty while the player is in no team.</summary>
    public string TeamId = "";

    /// <summary>The team that has sent the player away last.</summary>
    public string KickTeamId = "";

    public string DisplayName = "";
    public string CountryCode = "";

    /// <summary>When the player joined the team, in the server's form.</summary>
    public string LastJoined = "";

    public bool IsPremium;
    public DateTime NextFreeGoldTime;
    public DateTime NextFreeEnergyTime;

    /// <summary>The guided start is under way. Its phases and steps are counted from 0.</summary>
    public bool IsFtue;
    public int FtuePhase;
    public int FtueStep;

    /// <summary>Spins until the server has something in store.</summary>
    public int SlotCounter;

    /// <summary>How often the player was rewarded for a friend who came along.</summary>
    public int FacebookReferralRewardsConsumed;

    public PlayerStatsData StatsData = new();
}
