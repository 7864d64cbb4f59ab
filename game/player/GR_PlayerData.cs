using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Shop;
using Gridora.Tutorial;
using Varnu.Lobby;
using Varnu.Teams;

namespace Gridora.Player;

/// <summary>An automatic energy refill: the new total and the amount added.</summary>
public readonly record struct EnergyRefillData(uint FinalAmount, uint DeltaAmount);

/// <summary>
/// Keeps <see cref="PlayerData"/> in sync with the server, and applies the local changes that do not wait for the server.
/// </summary>
public sealed class GR_PlayerData : Component, IDependantModule, IOwnPlayer
{
    static string oldUserId = "";

    /// <summary>The name that the server has not answered yet.</summary>
    static string? requestedNickname;

    static GR_PlayerData() => Statics.OnReset(() =>
    {
        requestedNickname = null;
        oldUserId = PersistentUserID = "";
        OnFreeGoldTimeUpdated = OnNicknameUpdateReceived = OnNicknameUpdateRejected = OnFTUESlotCounterDepleted = null;
        OnFreeEnergyTimeUpdated = null;
        OnFacebookReferralRewardsConsumedUpdated = null;
    });

    /// <summary>The user id of the last session. It is kept while disconnected.</summary>
    public static string PersistentUserID { get; private set; } = "";

    public static event Action? OnFreeGoldTimeUpdated;

    public static event Action<EnergyRefillData>? OnFreeEnergyTimeUpdated;

    public static event Action? OnNicknameUpdateReceived;

    public static event Action? OnNicknameUpdateRejected;

    public static event Action? OnFTUESlotCounterDepleted;

    /// <summary>Raised with the new count.</summary>
    public static event Action<int>? OnFacebookReferralRewardsConsumedUpdated;

    public IReadOnlyList<Type> DependenceManagers => [typeof(NetworkTcpBaseManager), typeof(GR_LoginFlowEventsManager)];

    string? IOwnPlayer.UserId => PlayerData.UserInfo.UserId;

    string? IOwnPlayer.DisplayName => PlayerData.UserInfo.DisplayName;

    string? IOwnPlayer.CountryCode => PlayerData.UserInfo.CountryCode;

    string? IOwnPlayer.TeamId => PlayerData.UserInfo.TeamId;

    /// <summary>The tutorial has its own rules: its rewards exist only on the client.</summary>
    static bool IsInTutorial => Managers.Get<ITutorial>() is { IsInProgress: true };

    // For goods that do not arrive as wallet updates: those of the tutorial and of reward links.

    public static void AddEnergy(uint amount) => Change(PlayerData.UserWallet, wallet => wallet.Energy += amount);

    public static void AddHardCurrency(uint amount) => Change(PlayerData.UserWallet, wallet => wallet.HardCurrency += amount);

    public static void AddDefense(uint amount) => Change(PlayerData.UserWallet, wallet => wallet.Defense += amount);

    /// <summary>Raises the level by at most one, whatever the amount.</summary>
    public static void AddExperience(uint amount)
    {
        var skill = PlayerData.UserSkill;
        var needed = GetMaxExperience((int)skill.Level);
        skill.Experience += amount;
        if (skill.Experience >= needed)
        {
            skill.Experience -= needed;
            skill.Level++;
        }

        PlayerData.TryToUpdate(skill);
    }

    public static ulong GetMaxExperience(int level) => UserSkillData.MaxExperienceOf((uint)Math.Max(1, level));

    public static DateTime GetFutureDateTime(float seconds) => DateTimeUtils.GetCurrentTime().AddSeconds(seconds);

    /// <summary>
    /// The result is raised as <see cref="OnNicknameUpdateReceived"/> or <see cref="OnNicknameUpdateRejected"/>. A request that a
    /// dropped connection has lost is sent again in the player's next session.
    /// </summary>
    public static void RequestNicknameChange(string name)
    {
        requestedNickname = name;
        Network.GetMessage<ChangeNicknameMessage>()?.Send(name);
    }

    /// <summary>Called when the inbox reports that a referred friend has joined.</summary>
    public static void AddReferralReward()
    {
        Change(PlayerData.UserInfo, info => info.FacebookReferralRewardsConsumed++);
        OnFacebookReferralRewardsConsumedUpdated?.Invoke(PlayerData.UserInfo.FacebookReferralRewardsConsumed);
    }

    public void Enable()
    {
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection += OnDisconnection;
        Managers.Get<GR_LoginFlowEventsManager>()!.OnLogout += LeaveTeam;
    }

    public void Disable()
    {
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection -= OnDisconnection;
        Managers.Get<GR_LoginFlowEventsManager>()!.OnLogout -= LeaveTeam;
    }

    /// <summary>Deducts a spin's energy locally. The server deducts it too, and its response sets the final amounts.</summary>
    public static void OnSlotMessageSent(uint energy)
    {
        Change(PlayerData.UserWallet, wallet => wallet.ConsumeEnergy(energy));
        if (IsInTutorial || PlayerData.UserInfo.SlotCounter < 1)
            return;
        Change(PlayerData.UserInfo, info => info.SlotCounter--);
        if (PlayerData.UserInfo.SlotCounter == 0)
            OnFTUESlotCounterDepleted?.Invoke();
    }

    public static void OnPlayerKicked() => Change(PlayerData.UserInfo, info => (info.KickTeamId, info.TeamId) = (info.TeamId, ""));

    /// <summary>Called when the player logs out.</summary>
    public static void LeaveTeam() => Change(PlayerData.UserInfo, info => info.TeamId = "");

    protected override void OnCreated() => ServiceImplementationHolder<IOwnPlayer>.Implementation = this;

    protected override void OnStarted()
    {
        PlayerData.OnUserInfoUpdate += info => PersistentUserID = info.UserId.Length > 0 ? info.UserId : PersistentUserID;
        Network.SubscribeToResponse<CreateSessionMessage>(message => OnCreateSessionMessageReceived(message.CreateSessionResponse));
        Network.SubscribeToResponse<UserJoinTeamMessage>(message => JoinTeam(message.TeamResponse.Success.Team));
        Network.SubscribeToResponse<CreateTeamMessage>(message => JoinTeam(message.TeamResponse.Success.Team));
        Network.SubscribeToResponse<LevelUpMessage>(message => OnLevelUpMessageReceived(message.LevelUp));

        SubscribeToWalletUpdates<SlotWalletUpdateMessage>();
        SubscribeToWalletUpdates<WalletUpdateMessage>();
        SubscribeToWalletUpdates<WalletRewardUpdateMessage>();
        SubscribeToWalletUpdates<WalletRewardLinkUpdateMessage>();
        SubscribeToWalletUpdates<WalletDailyRewardUpdateMessage>();
        SubscribeToWalletUpdates<WalletNotificationClaimUpdateMessage>();
        SubscribeToWalletUpdates<WalletFriendsTrackClaimUpdateMessage>();
        SubscribeToWalletUpdates<WalletSeasonTrackClaimUpdateMessage>(changes =>
        {
            if (changes.Context == WalletUpdates.Types.Context.LevelUp)
                PlayerData.OnUserLevelUpOnSeasonClaim?.Invoke();
        });
        Network.SubscribeToResponse<MinigameMessage>(message => Process(WalletUpdates.Parser.ParseFrom(message.MinigameResponse.Extension)));

        SubscribeToWalletUpdates<EnergyRefillWalletUpdateMessage>(OnEnergyRefilled);
        Network.SubscribeToResponse<CollectRewardMessage>(message => OnRewardCollected(message.CollectRewardResponse));
        GR_InApps.OnShopWalletUpdate += PlayerData.ProcessUserWallet;
        GR_SoftPurchase.OnShopWalletUpdate += PlayerData.ProcessUserWallet;
        Network.SubscribeToResponse<FreeRewardCollectMessage>(message => OnFreeRewardReceived(message.FreeRewardResponse));
        Network.SubscribeToResponse<ChangeNicknameMessage>(message => OnNicknameAnswered(message.UpdateNickNameResponse));
        Network.SubscribeToResponse<GetPlayerInfoMessage>(message => OnPlayerInfoReceived(message.PlayerInfoResponse.Success.PlayerData));
    }

    static void Change(UserInfoData info, Action<UserInfoData> change)
    {
        change(info);
        PlayerData.TryToUpdate(info);
    }

    static void Change(UserWalletData wallet, Action<UserWalletData> change)
    {
        change(wallet);
        PlayerData.TryToUpdate(wallet);
    }

    /// <summary>Applies the wallet changes of every message of this type.</summary>
    static void SubscribeToWalletUpdates<T>(Action<WalletUpdates>? then = null) where T : FromServerTcpMessage<WalletUpdates> =>
        Network.SubscribeToResponse<T>(message =>
        {
            var changes = Network.GetMessage<T>()!.Parse(message)!;
            Process(changes);
            then?.Invoke(changes);
        });

    static void Process(WalletUpdates? changes)
    {
        if (changes is { Updates.Count: > 0 })
            PlayerData.ProcessUserWallet(changes);
    }

    static void OnCreateSessionMessageReceived(CreateSessionResponse response)
    {
        if (response.LoginSuccess is { ResultCase: not LoginSuccess.ResultOneofCase.None, UserInfo: { } record })
        {
            Guarded.Raise(PlayerData.OnBeforeProcessUserInfo);
            if (IsInTutorial && Managers.Get<ReconnectionManager>() is { IsReconnecting: true } && record.Id == PlayerData.UserInfo.UserId)
                ResumeTutorial(record);
            else
                ApplyUserInfo(record);
        }

        var userId = PlayerData.UserInfo.UserId;
        if (oldUserId.Length > 0 && oldUserId != userId)
        {
            requestedNickname = null;
            Guarded.Raise(PlayerData.OnUserLoginChange);
        }

        oldUserId = userId;
        if (requestedNickname is { } name)
            RequestNicknameChange(name);
    }

    /// <summary>Keeps the tutorial's local level and wallet, except for energy that was refilled while the academy needs it.</summary>
    static void ResumeTutorial(UserInfo record)
    {
        ApplyProfile(record);
        var energy = (uint)(record.Wallet.FirstOrDefault(item => item.ProductId.ConvertToProduct() == Product.Energy)?.Quantity ?? 0);
        if (GR_TutorialManager.Running?.IsStep(TutorialStepName.AcademySlotting) == true && energy > PlayerData.UserWallet.Energy)
            Change(PlayerData.UserWallet, wallet => wallet.Energy = energy);
    }

    static void ApplyUserInfo(UserInfo record)
    {
        var skill = ApplyProfile(record);
        PlayerData.TryToUpdate(skill);
        PlayerData.ProcessProducts(record.Wallet.Select(item => (item.ProductId, item.Quantity)));
        Guarded.Raise(PlayerData.OnCreateSessionDataProcessed);
    }

    /// <summary>Applies the profile and returns the level data that came with it.</summary>
    static UserSkillData ApplyProfile(UserInfo record)
    {
        var (info, skill) = UserRecords.ReadProfile(record.Profile);
        info.UserId = record.Id;
        PlayerData.TryToUpdate(info);
        // Also without a change, because the tutorial keeps the data while disconnected, and the start-up needs what is requested now.
        Guarded.Raise(PlayerData.OnUserInfoReceive, PlayerData.UserInfo);
        return skill;
    }

    static void OnLevelUpMessageReceived(LevelUp message)
    {
        if (!IsInTutorial)
            PlayerData.OnUserLevelUp?.Invoke(new ClientLevelUp(message));
    }

    /// <summary>Restarts the refill timer.</summary>
    static void OnEnergyRefilled(WalletUpdates changes)
    {
        if (FindEnergyGain(changes) is not { } energy)
            return;
        Change(PlayerData.UserInfo, info => info.NextFreeEnergyTime = GetFutureDateTime(EnergyRefill.Interval));
        Change(PlayerData.UserWallet, wallet => wallet.Energy = (uint)energy.FinalAmount);
        OnFreeEnergyTimeUpdated?.Invoke(new EnergyRefillData((uint)energy.FinalAmount, (uint)energy.DeltaAmount));
    }

    static void OnRewardCollected(CollectRewardResponse response)
    {
        if (response.Result == CollectRewardResponse.Types.Result.Success && FindEnergyGain(response.WalletUpdates) is { } energy)
            Change(PlayerData.UserWallet, wallet => wallet.Energy = (uint)energy.FinalAmount);
    }

    /// <summary>Also finds energy under ids such as "energy_1", which the plain wallet update ignores.</summary>
    static WalletUpdates.Types.Update? FindEnergyGain(WalletUpdates? changes) =>
        changes?.Updates.FirstOrDefault(update => update.ProductId.ConvertToProduct() == Product.Energy)
            is { DeltaAmount: >= 0, FinalAmount: <= long.MaxValue } energy ? energy : null;

    /// <summary>The response's amounts are not used: client and server add the same configured amount.</summary>
    static void OnFreeRewardReceived(FreeRewardResponse response)
    {
        if (response.Success is null)
            return;
        AddHardCurrency((uint)ShopGenericsReader.Get.GetInt("freeRewardAmount", 1));
        Change(PlayerData.UserInfo, info => info.NextFreeGoldTime = GetFutureDateTime(response.SecondsToNextReward));
        OnFreeGoldTimeUpdated?.Invoke();
    }

    static void OnNicknameAnswered(UpdateNicknameResponse response)
    {
        requestedNickname = null;
        if (response.Result != UpdateNicknameResponse.Types.Result.Success)
        {
            OnNicknameUpdateRejected?.Invoke();
            return;
        }

        Change(PlayerData.UserInfo, info => info.DisplayName = response.NickName);
        OnNicknameUpdateReceived?.Invoke();
    }

    static void OnPlayerInfoReceived(Varnu.Teams.Player? player)
    {
        if (player is { Stats: not null, Id.Length: > 0 } && player.Id == PlayerData.UserInfo.UserId)
            Change(PlayerData.UserInfo, info => info.StatsData = new PlayerStatsData(player));
    }

    static void JoinTeam(Team? team)
    {
        if (team is { Id.Length: > 0 })
            Change(PlayerData.UserInfo, info => (info.TeamId, info.LastJoined) = (team.Id, DateTimeUtils.GetCurrentTimeIso()));
    }

    /// <summary>Keeps the data during the tutorial, because the next session would not restore the tutorial's rewards.</summary>
    static void OnDisconnection(string reason)
    {
        if (!IsInTutorial)
            PlayerData.ResetUserData();
    }
}
