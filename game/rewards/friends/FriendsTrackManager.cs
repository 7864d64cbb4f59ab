using System.Globalization;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>Mirrors the player's progress on the friends track, and limits how often the play screen advertises it.</summary>
public sealed class FriendsTrackManager : BaseManager
{
    const string REFERRAL_PREF_ID = "FriendsReferral";

    bool canRequestTrack = true;
    bool alreadyShownInSlotsPage;

    public event Action? OnTrackStatusReceived;

    /// <summary>The number of friends brought in, at most that of the last rank.</summary>
    public uint FriendsTrackPoints { get; private set; }

    /// <summary>The points that the player has last been shown.</summary>
    public uint PrevTrackPoints { get; private set; }

    public bool NeedFriendsPointAnimation => PrevTrackPoints < FriendsTrackPoints;

    public int MaxDailyReferral => ConfigurationManager.Handler<GenericsReader>().GetInt("friendsReferralDailyUsage", 2);

    public bool FriendsReferralAbTestIsEnabled =>
        Managers.Get<ConfigurationManager>()?.ConfigurationAbTests.Get("friends_track_enabled").ToLowerInvariant() == "a";

    /// <summary>Whether the play screen may open the referral popup in place of the shop.</summary>
    public bool CanShowReferral =>
        FriendsReferralAbTestIsEnabled && !alreadyShownInSlotsPage && GetCurrentReferralUsages(out _) is >= 0 and var count && count < MaxDailyReferral;

    static FriendsTrackReader Reader => ConfigurationManager.Handler<FriendsTrackReader>();

    static string UsageKey => REFERRAL_PREF_ID + PlayerData.UserInfo.UserId;

    static string Today => DateTimeUtils.GetCurrentTime().ToString("d/M/yyyy", CultureInfo.InvariantCulture);

    /// <summary>How often the play screen has opened the referral popup today. It is stored as "7/3/2025-2".</summary>
    public int GetCurrentReferralUsages(out string stored)
    {
        stored = PlayerPrefWrapper.GetSharedString(UsageKey);
        return stored.Split('-', 2) is [var date, var number] && date == Today && int.TryParse(number, CultureInfo.InvariantCulture, out var count) ? count : 0;
    }

    public void UpdateDailySlotUsage()
    {
        var count = Math.Max(0, GetCurrentReferralUsages(out _));
        PlayerPrefWrapper.SaveSharedString(UsageKey, $"{Today}-{(count < MaxDailyReferral ? count + 1 : count)}");
        PlayerPrefWrapper.SaveSharedData();
    }

    /// <summary>The number of friends that the rank after <see cref="PrevTrackPoints"/> needs.</summary>
    public int GetCurrentInviteRewardCap(out bool isLastRankReached)
    {
        isLastRankReached = PrevTrackPoints >= Reader.GetLastFriendTrackReward().PointsCap;
        return GetNextRewardInfo(PrevTrackPoints).PointsCap;
    }

    public FriendsTrackReward GetNextRewardInfo(uint points) => Reader.GetFriendNextTrackReward(points);

    public FriendsTrackReward GetRewardInfoByRank(int rank) => Reader.GetFriendTrackRewardByRank(rank);

    /// <summary>Unless forced, asks only until the first reply for this player has arrived.</summary>
    public void RequestFriendsTrackStatus(bool force = false)
    {
        if (canRequestTrack || force)
            Network.GetMessage<GetFriendsTrackMessage>()?.Send();
    }

    public void OnFriendsPointAnimationDone() => PrevTrackPoints = FriendsTrackPoints;

    /// <summary>Called by the referral popup, which the play screen opens at most once per visit.</summary>
    public void OnReferralPopupShown() => alreadyShownInSlotsPage |= UIWrapper.CurrentPage?.MacroState is SlotsState;

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<GetFriendsTrackMessage>(this, (FromServer m) =>
        {
            if (Apply(m.FriendsTrackResponse.Response?.TrackState))
                canRequestTrack = false;
        });
        Network.SubscribeUntilDisabled<FriendsTrackClaimMessage>(this, (FromServer m) => Apply(m.FriendsTrackClaimResponse.Response?.TrackState));
        Network.SubscribeUntilDisabled<CreateSessionMessage>(this, (FromServer m) =>
        {
            if (m.CreateSessionResponse.LoginSuccess is not null)
                RequestFriendsTrackStatus(force: true);
        });
        SubscribeUntilDisabled(() => PlayerData.OnUserLoginChange += OnUserLoginChange, () => PlayerData.OnUserLoginChange -= OnUserLoginChange);
        SubscribeUntilDisabled(() => UIWrapper.OnPageShown += OnPageShown, () => UIWrapper.OnPageShown -= OnPageShown);
    }

    bool Apply(FTState? state)
    {
        if (state is null)
            return false;
        FriendsTrackPoints = Math.Min(state.Points, (uint)Math.Max(0, Reader.GetLastFriendTrackReward().PointsCap));
        // Progress made while the player was away is not animated.
        if (canRequestTrack)
            PrevTrackPoints = FriendsTrackPoints;
        OnTrackStatusReceived?.Invoke();
        return true;
    }

    void OnUserLoginChange() => canRequestTrack = true;

    void OnPageShown(UIPage page) => alreadyShownInSlotsPage &= page.MacroState is not SlotsState;
}
