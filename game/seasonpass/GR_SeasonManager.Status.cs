using System.Collections;
using Gridora.Analytics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.SeasonPass;

// The season's status: asking for it, applying it, and its countdowns.
public sealed partial class GR_SeasonManager
{
    const float StatusRequestDelay = 2;

    string preCreateSessionUserId = "";

    /// <summary>The flag of the last request; every reply is applied with it.</summary>
    bool cachedUserChanged;
    bool waitingForStatusUpdate;
    float baseTime;

    public enum SeasonState
    {
        INACTIVE,
        COMINGSOON,
        ACTIVE,

        /// <summary>After the season's end: no points are earned, but prizes can be claimed and the pass bought.</summary>
        EXTENDED,
    }

    /// <summary>Raised before a status that makes the season active is applied.</summary>
    public event Action? OnNewSeasonStarted;

    /// <summary>Raised after every applied status, with whether the user has changed.</summary>
    public event Action<bool>? OnSeasonStatusChanged;

    /// <summary>Empty before the first status.</summary>
    public string SeasonId { get; private set; } = "";

    public SeasonState State { get; private set; }

    /// <summary>As received; it does not count down.</summary>
    public float SecondsToStart { get; private set; }

    /// <summary>As received; it does not count down.</summary>
    public float SecondsToEnd { get; private set; }

    /// <summary>Whether the time that matters is <see cref="GetComingSoonTimer"/>.</summary>
    public bool IsInCountdownState => State is SeasonState.COMINGSOON or SeasonState.EXTENDED;

    /// <summary>Whether a countdown state is in its last second, or over.</summary>
    public bool HasExpired => IsInCountdownState && GetComingSoonTimer() <= 1;

    /// <summary>The seconds left in the current state; -1 once they have passed.</summary>
    public float SecondsLeft => IsInCountdownState ? GetComingSoonTimer() : GetElapsedTimer();

    public int RoundedSecondsLeft => (int)MathF.Round(SecondsLeft);

    public bool ShouldSeeWelcomePopup => Preferences.GetInt(WelcomeKey) == 0;

    string WelcomeKey => $"{PlayerData.UserInfo.UserId}_season_{SeasonId}";

    /// <summary>The seconds until the season starts or its extension ends; -1 once they have passed.</summary>
    public float GetComingSoonTimer() => Remaining(SecondsToStart);

    /// <summary>The seconds until the active season ends; -1 once they have passed.</summary>
    public float GetElapsedTimer() => Remaining(SecondsToEnd);

    public void RequestSeasonUpdate() => RequestSeasonStatus(userChanged: false);

    public void RequestSeasonStatus(bool userChanged)
    {
        cachedUserChanged = userChanged;
        Network.GetMessage<GetSeasonTrackMessage>()?.Send();
    }

    public void UpdateWelcomePopupSeen()
    {
        Preferences.SetInt(WelcomeKey, 1);
        Preferences.Save();
    }

    protected override void OnUpdate()
    {
        if (waitingForStatusUpdate || State == SeasonState.INACTIVE || SecondsLeft >= 0)
            return;
        if (State == SeasonState.ACTIVE)
            StartRoutine(RequestStatusLater(userChanged: false));
        else
            TryRequestStatusUpdateForComingSoon();
    }

    void TryRequestStatusUpdateForComingSoon()
    {
        if (UIWrapper.CurrentPage is { IsMainPage: true })
            StartRoutine(RequestStatusLater(userChanged: true));
        else
            // The next season starts only on the home page, so that no open screen changes under the player.
            Apply(new(SeasonId, SeasonState.COMINGSOON) { SecsToStart = 1 }, userChanged: false);
    }

    float Remaining(float seconds) => seconds - (Utils.General.NativeRealtimeSinceStartup - baseTime) is > 0 and var left ? left : -1;

    IEnumerator RequestStatusLater(bool userChanged)
    {
        waitingForStatusUpdate = true;
        yield return Wait.Seconds(StatusRequestDelay);
        RequestSeasonStatus(userChanged);
    }

    void OnBeforeProcessUserInfo() => preCreateSessionUserId = GR_PlayerData.PersistentUserID;

    void OnCreateSessionDataProcessed() => RequestSeasonStatus(preCreateSessionUserId.Length == 0 || preCreateSessionUserId != PlayerData.UserInfo.UserId);

    void OnUserLevelUp(ClientLevelUp levelUp)
    {
        if (SeasonId.Length == 0 || levelUp.Level == GetConfigurationData()?.LevelLock)
            RequestSeasonUpdate();
    }

    void OnSeasonTrackReceived(FromServer message)
    {
        if (message.SeasonTrackResponse.Response is { } response && SeasonStatusServerData.Choose(response.SeasonStates) is { ID.Length: > 0 } status)
            OnSeasonStatusReceived(status);
    }

    void OnSeasonStatusReceived(SeasonStatusServerData status)
    {
        if (State != SeasonState.ACTIVE && status.State == SeasonState.ACTIVE)
            Guarded.Raise(OnNewSeasonStarted);
        Apply(status, cachedUserChanged);
        if (status.IsPremiumUser && ShouldSeeWelcomePopup)
            UpdateWelcomePopupSeen();
        GR_Analytics.Instance?.OnSeasonStatusReceived(status);
    }

    void Apply(SeasonStatusServerData status, bool userChanged)
    {
        var isOtherSeason = State == SeasonState.INACTIVE || SeasonId != status.ID;
        var hadPass = IsPremiumUser;
        (waitingForStatusUpdate, State, SeasonId) = (false, status.State, status.ID);
        if (State != SeasonState.INACTIVE)
        {
            baseTime = Utils.General.NativeRealtimeSinceStartup;
            SecondsToStart = State == SeasonState.ACTIVE ? -1f : status.SecsToStart;
            if (State != SeasonState.COMINGSOON)
                SecondsToEnd = status.SecsToEnd;
            if (HasRanks())
                ApplyStanding(status, userChanged, isOtherSeason);
            else
                State = SeasonState.INACTIVE;
        }

        ReadNewRewards();
        // A restored purchase: the open screens must stop offering the pass.
        if (IsPremiumUser && !hadPass && !userChanged && !isOtherSeason)
            Guarded.Raise(OnPlayerBecomePremium);
        Guarded.Raise(OnSeasonStatusChanged, userChanged);
    }

    bool HasRanks()
    {
        RetriveProgressionData();
        if (Ranks.Count == 0)
            Log.Error($"SeasonManager - OnSeasonStatusReceived {State} but no season {(GetConfigurationData() is null ? "" : "rank ")}data in config");
        return Ranks.Count > 0;
    }

    void ApplyStanding(SeasonStatusServerData status, bool userChanged, bool isOtherSeason)
    {
        MaxRank = Math.Max(0, Ranks.Keys.Max());
        // A season that has not started has no standing, unless the old one belongs to another player or season.
        if (State != SeasonState.COMINGSOON || userChanged || isOtherSeason)
        {
            (claimedPrizes, IsPremiumUser) = (status.ClaimedPrizes, status.IsPremiumUser);
            ActualProgressionData = PointsToProgressionData(status.Points);
        }

        if (!userChanged && !isOtherSeason)
            return;
        RankUp = false;
        rowsItemDataState.Clear();
        UpdateRowsItemDataState(belowRank: int.MaxValue);
    }
}
