using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.Player;

/// <summary>
/// The local player's profile, wallet and level. The getters return copies; only the player subsystem modifies the data. The
/// update events are raised only for actual changes, each with a copy.
/// </summary>
public static class PlayerData
{
    static UserInfoData userInfo = new();
    static UserWalletData userWallet = new();
    static UserSkillData userSkill = new();

    static PlayerData() => Statics.OnReset(() =>
    {
        ResetUserData();
        OnBeforeProcessUserInfo = OnCreateSessionDataProcessed = OnUserLoginChange = OnUserLevelUpOnSeasonClaim = null;
        OnUserInfoUpdate = OnUserInfoReceive = null;
        OnUserSkillUpdate = null;
        OnUserWalletUpdate = null;
        OnUserLevelUp = null;
    });

    /// <summary>False until a session has been created. Cheap enough for every frame, as it copies nothing.</summary>
    public static bool HasPlayer => userInfo.UserId.Length > 0;

    public static UserInfoData UserInfo => userInfo.Clone<UserInfoData>();

    public static UserWalletData UserWallet => userWallet.Clone<UserWalletData>();

    public static UserSkillData UserSkill => userSkill.Clone<UserSkillData>();

    /// <summary>Raised when a session has been created, before its player data is applied.</summary>
    public static Action? OnBeforeProcessUserInfo { get; set; }

    public static event Action<UserInfoData>? OnUserInfoUpdate;

    /// <summary>Raised when a session has been created and its profile applied.</summary>
    public static Action<UserInfoData>? OnUserInfoReceive { get; set; }

    public static event Action<UserSkillData>? OnUserSkillUpdate;

    public static event Action<UserWalletData>? OnUserWalletUpdate;

    /// <summary>Raised when all data of a new session has been applied.</summary>
    public static Action? OnCreateSessionDataProcessed { get; set; }

    /// <summary>Raised when the session belongs to a different player than the previous one.</summary>
    public static Action? OnUserLoginChange { get; set; }

    /// <summary>Raised when the server announces a new level. The level value itself arrives with the wallet update.</summary>
    public static Action<ClientLevelUp>? OnUserLevelUp { get; set; }

    /// <summary>Raised when a season prize has caused a level-up.</summary>
    public static Action? OnUserLevelUpOnSeasonClaim { get; set; }

    /// <summary>Applies the server's changes. The amounts are totals, not deltas.</summary>
    public static void ProcessUserWallet(WalletUpdates changes)
    {
        TryToUpdate(UserRecords.ReadProfile(changes.ProfileUpdates).Skill);
        ProcessProducts(changes.Updates.Select(update => (update.ProductId, update.FinalAmount)));
    }

    internal static void ProcessProducts(IEnumerable<(string Id, ulong Amount)> products)
    {
        var (wallet, skill) = UserRecords.ReadProducts(products);
        TryToUpdate(wallet);
        TryToUpdate(skill);
    }

    internal static bool TryToUpdate(UserInfoData candidate)
    {
        if (candidate.IsSameAs(userInfo))
            return false;
        userInfo = candidate.Clone<UserInfoData>();
        Guarded.Raise(OnUserInfoUpdate, UserInfo);
        return true;
    }

    internal static bool TryToUpdate(UserWalletData candidate)
    {
        if (candidate.IsSameAs(userWallet))
            return false;
        userWallet = candidate.Clone<UserWalletData>();
        Guarded.Raise(OnUserWalletUpdate, UserWallet);
        return true;
    }

    internal static bool TryToUpdate(UserSkillData candidate)
    {
        if (candidate.IsSameAs(userSkill))
            return false;
        var old = userSkill;
        userSkill = candidate.Clone<UserSkillData>();
        if (candidate.Experience != old.Experience)
            userSkill.OldExperience = old.Experience;
        if (candidate.MaxExperience != old.MaxExperience)
            userSkill.OldMaxExperience = old.MaxExperience;
        Guarded.Raise(OnUserSkillUpdate, UserSkill);
        return true;
    }

    /// <summary>Clears the data when the session ends, without raising any event.</summary>
    internal static void ResetUserData()
    {
        userInfo = new UserInfoData();
        userWallet = new UserWalletData();
        userSkill = new UserSkillData();
    }
}
