using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Rewards;
using Gridora.Ui;

namespace Gridora.Home;

// Decides when the daily calendar opens: instead of the first page, or after a reconnection or midnight the next time the home page is shown.
public sealed partial class GR_UIMainPageInitializer
{
    GR_DailyRewardsManager? daily;
    bool isCalendarDue;
    bool isFromReconnection;

    void FollowDailyRewards()
    {
        daily = Managers.Get<GR_DailyRewardsManager>()!;
        daily.OnDailyRewardsReceived += OnDailyRewardsReceived;
        daily.Manager.OnDailyRewardsStateResponseReceived += OnDailyRewardsStatus;
        daily.Manager.OnDailyRewardsReceiveFailure += OnDailyRewardsFailure;
    }

    void UnfollowDailyRewards()
    {
        daily!.OnDailyRewardsReceived -= OnDailyRewardsReceived;
        daily.Manager.OnDailyRewardsStateResponseReceived -= OnDailyRewardsStatus;
        daily.Manager.OnDailyRewardsReceiveFailure -= OnDailyRewardsFailure;
    }

    /// <summary>False if there is nothing to claim, the set is not configured, or the server has refused or not answered yet.</summary>
    bool TryToOpenDailyRewards()
    {
        isCalendarDue = isFromReconnection = false;
        if (Managers.Get<ITutorial>() is not { IsInProgress: true })
            daily?.ReceiveDailyRewards();
        return TryToOpenDueCalendar(closePopups: true);
    }

    bool TryToOpenDueCalendar(bool closePopups)
    {
        if (!isCalendarDue || Managers.Get<ITutorial>() is { IsInProgress: true })
            return false;
        isCalendarDue = false;
        UIWrapper.OpenPage<UIDailyRewardsPage>(closePopups);
        return true;
    }

    void RequestDailyRewardsForLater()
    {
        isFromReconnection = true;
        daily!.Manager.SendDailyRewardsStateUpdateRequest();
    }

    /// <summary>The game can stay open for days.</summary>
    IEnumerator RequestDailyRewardsEachDay()
    {
        while (true)
        {
            // Logins and reconnections request the status themselves.
            yield return Wait.Until(() => daily!.Manager.IsOutdated && Network.Tcp is { IsConnected: true } && UIWrapper.CurrentPage is not (null or UILoginPage));
            RequestDailyRewardsForLater();
            yield return Wait.Until(() => !daily!.Manager.IsOutdated);
        }
    }

    void OnDailyRewardsReceived()
    {
        // The reply to a repeated claim comes first.
        if (!isFromReconnection || daily!.LatestData is not { ResponseType: DailyRewardResponse.Types.Type.Get })
            return;
        isFromReconnection = false;
        daily!.ReceiveDailyRewards();
    }

    void OnDailyRewardsStatus(GR_DailyRewardsStatus status, IReadOnlyList<GR_DailyRewardConfigData> rows) =>
        isCalendarDue = status.IsClaimable && UIWrapper.CurrentPage is not UIDailyRewardsPage;

    static void OnDailyRewardsFailure()
    {
        if (UIWrapper.CurrentPage is UIDailyRewardsPage)
            UIDailyRewardsPage.OnDailyRewardsFlowCompleted();
    }

    /// <summary>Waits a frame, because a page can't be opened while another one is being opened.</summary>
    IEnumerator OpenDueCalendarFromHome()
    {
        yield return null;
        if (UIWrapper.CurrentPage is UIMainPage)
            TryToOpenDueCalendar(closePopups: false);
    }
}
