/*
 * Holds the player's info, skill and wallet records in static properties, together with the
 * callbacks through which other code hears of changes. Assigning a record here raises no callback,
 * so whoever stores new data must also invoke the matching one. A statics reset replaces the
 * records with blank ones and drops the subscribers.
 */
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>The player's own records, as far as header and settings show them.</summary>
public static class PlayerData
{
    /// <summary>
    /// After a reset, earlier subscribers hear nothing until they subscribe again, and references
    /// to the old records are stale.
    /// </summary>
    static PlayerData() => Statics.OnReset(() =>
    {
        UserInfo = new UserInfoData();
        UserSkill = new UserSkillData();
        UserWallet = new UserWalletData();
        OnUserInfoReceive = null;
        OnUserLoginChange = OnCreateSessionDataProcessed = OnNicknameUpdateReceived = null;
        OnUserSkillUpdate = null;
        OnUserWalletUpdate = null;
        OnUserLevelUp = null;
    });

    public static UserInfoData UserInfo { get; set; } = new();

    public static UserSkillData UserSkill { get; set; } = new();

    public static UserWalletData UserWallet { get; set; } = new();

    public static Action<UserInfoData>? OnUserInfoReceive { get; set; }

    public static Action? OnUserLoginChange { get; set; }

    public static Action? OnCreateSessionDataProcessed { get; set; }

    public static Action? OnNicknameUpdateReceived { get; set; }

    public static Action<UserSkillData>? OnUserSkillUpdate { get; set; }

    public static Action<UserWalletData>? OnUserWalletUpdate { get; set; }

    public static Action<ClientLevelUp>? OnUserLevelUp { get; set; }
}

public sealed class UserInfoData : BaseData
{
    public string UserId = "";
    public string DisplayName = "";
    public string TeamId = "";
    public bool IsFtue;
    public uint FtuePhase;
}

public sealed class ClientLevelUp : BaseData;

public sealed class UserWalletData : BaseData
{
    public uint Energy;
    public uint Defense;
    public uint HardCurrency;
}

public sealed class UserSkillData : BaseData
{
    public uint Level;
    public ulong Experience;
    public ulong OldMaxExperience;

    /// <summary>
    /// Grows with the square of the level: level 2 gives 400, level 3 gives 900.
    /// </summary>
    public ulong MaxExperience => Level * Level * 100ul;

    /// <summary>
    /// Level 0 has a maximum of 0 and yields 0 instead of dividing by it. Level 3 with 450
    /// experience gives 50; experience beyond the maximum stays at 100.
    /// </summary>
    public int ExperiencePercent => MaxExperience == 0 ? 0 : (int)Math.Clamp(MathF.Round(100f * Experience / MaxExperience), 0, 100);
}
