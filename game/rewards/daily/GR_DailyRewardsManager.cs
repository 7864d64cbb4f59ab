using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>Asks for the calendar's status at login, and keeps the server's reply until whoever shows the result applies it.</summary>
public sealed class GR_DailyRewardsManager : BaseManager
{
    /// <summary>Raised when <see cref="LatestData"/> has arrived.</summary>
    public event Action? OnDailyRewardsReceived;

    public GR_DailyRewardManagerImpl Manager { get; } = new();

    /// <summary>The last reply, until it is applied.</summary>
    public DailyRewardResponse? LatestData { get; set; }

    /// <summary>Applies the stored reply, if any, which raises the matching event of <see cref="Manager"/>.</summary>
    public void ReceiveDailyRewards()
    {
        (var reply, LatestData) = (LatestData, null);
        if (reply is { ResultCase: DailyRewardResponse.ResultOneofCase.Failure })
            Manager.ReceiveDailyRewardsClaimResponse(null);
        else if (reply is { ResponseType: DailyRewardResponse.Types.Type.Get, State: { } state })
            Manager.ReceiveDailyRewardsStateResponse(state);
        else if (reply is { ResponseType: DailyRewardResponse.Types.Type.Claim, Response: { } claim })
            Manager.ReceiveDailyRewardsClaimResponse(claim);
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<DailyRewardsMessage>(OnResponse);
        PlayerData.OnUserInfoReceive += OnUserInfoReceive;
    }

    protected override void OnDestroyed()
    {
        Network.UnsubscribeFromResponse<DailyRewardsMessage>(OnResponse);
        PlayerData.OnUserInfoReceive -= OnUserInfoReceive;
        base.OnDestroyed();
    }

    void OnUserInfoReceive(UserInfoData info)
    {
        // A reply that is still stored belongs to an earlier session, possibly another player's.
        LatestData = null;
        // A login that takes a second connection still chooses the first page by the status.
        var choosesPage = Managers.Get<ReconnectionManager>() is not { IsReconnecting: true } || Managers.Get<StartupFlowManager>() is { IsFirstPageDue: true };
        if (choosesPage && info.TeamId.Length > 0 && Managers.Get<ITutorial>() is not { IsInProgress: true })
            Manager.SendDailyRewardsStateUpdateRequest();
    }

    void OnResponse(FromServer message)
    {
        LatestData = message.DailyRewardResponse;
        // After a claim the calendar may have stopped waiting for the reply.
        if (LatestData.ResponseType == DailyRewardResponse.Types.Type.Claim && UIWrapper.CurrentPage is not UIDailyRewardsPage)
            ReceiveDailyRewards();
        else
            Guarded.Raise(OnDailyRewardsReceived);
    }
}
