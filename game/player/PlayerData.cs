using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.Player;

/// <summary>
/// The own player as the server knows them: profile, wallet and level. Reading gives a copy; only the player's own
/// subsystem changes what is here. The update events come when something has really changed, each with a copy.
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

    public static UserInfoData UserInfo => userInfo.Clone<UserInfoData>();

    public static UserWalletData UserWallet => userWallet.Clone<UserWalletData>();

    public static UserSkillData UserSkill => userSkill.Clone<UserSkillData>();

    /// <summary>A session was created, and the player's record that came with it is about to be taken over.</summary>
    public static Action? OnBeforeProcessUserInfo { get; set; }

    public static Action<UserInfoData>? OnUserInfoUpdate { get; set; }

    /// <summary>The profile has changed because a session was created.</summary>
    public static Action<UserInfoData>? OnUserInfoReceive { get; set; }

    public static Action<UserSkillData>? OnUserSkillUpdate { get; set; }

    public static Action<UserWalletData>? OnUserWalletUpdate { get; set; }

    /// <summary>All that came with a new session is in place.</summary>
    public static Action? OnCreateSessionDataProcessed { get; set; }

    /// <summary>The session belongs to another player than the last one.</summary>
    public static Action? OnUserLoginChange { get; set; }

    /// <summary>The server tells of a new level. The level itself comes with the wallet.</summary>
    public static Action<ClientLevelUp>? OnUserLevelUp { get; set; }

    /// <summary>A prize of the season has brought a new level.</summary>
    public static Action? OnUserLevelUpOnSeasonClaim { get; set; }

    /// <summary>Takes over what the server has changed. Its amounts are final ones: nothing is added up here.</summary>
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
        OnUserInfoUpdate?.Invoke(UserInfo);
        return true;
    }

    internal static bool TryToUpdate(UserWalletData candidate)
    {
        if (candidate.IsSameAs(userWallet))
            return false;
        userWallet = candidate.Clone<UserWalletData>();
        OnUserWalletUpdate?.Invoke(UserWallet);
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
        OnUserSkillUpdate?.Invoke(UserSkill);
        return true;
    }

    /// <summary>Nobody is logged in. That is no change of the player, so nobody is told.</summary>
    internal static void ResetUserData()
    {
        userInfo = new UserInfoData();
        userWallet = new UserWalletData();
        userSkill = new UserSkillData();
    }
}
