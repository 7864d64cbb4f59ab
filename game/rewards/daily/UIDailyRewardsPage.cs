using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>The daily calendar. Its only exit is to claim today's prize, by the tile, the button or the back key.</summary>
public sealed class UIDailyRewardsPage : UIPage
{
    /// <summary>In the order of the days; the last one holds several prizes.</summary>
    public List<UIDailyRewardTile> tiles = [];
    public UIButtonWrapper continueButton = null!;

    UIDailyRewardTile? currentTile;

    public override BaseState MacroState => new DailyRewardsState();

    public override bool HasFooter => false;

    public override bool CanBeReturnedTo => false;

    /// <summary>Goes on to the page that would have opened without the calendar.</summary>
    public static void OnDailyRewardsFlowCompleted() => UIWrapper.OpenLaunchPage(closePopups: false);

    public void ReceivedDailyRewardsStatusUpdate(GR_DailyRewardsStatus status, IReadOnlyList<GR_DailyRewardConfigData> rows)
    {
        for (var i = 0; i < tiles.Count; i++)
        {
            // In a set with more days than tiles, the last tile goes on with the current day.
            var day = i < tiles.Count - 1 ? i : Math.Max(i, Math.Min(status.StepId, rows.Count) - 1);
            tiles[i].Node.SetActive(day < rows.Count);
            if (day < rows.Count)
                tiles[i].Setup(day, status, rows[day]);
        }

        currentTile = tiles.Find(tile => tile is { Node.ActiveSelf: true, State: UIDailyRewardTile.RewardType.Claimable });
    }

    public override void OnBackButton() => Continue();

    protected override void OnCreated()
    {
        base.OnCreated();
        continueButton.AddListener(Continue);
    }

    protected override void OnShowStart()
    {
        base.OnShowStart();
        currentTile = null;
        if (Managers.Get<GR_DailyRewardsManager>() is not { } daily)
            return;
        SubscribeUntilDisabled(() => daily.OnDailyRewardsReceived += daily.ReceiveDailyRewards, () => daily.OnDailyRewardsReceived -= daily.ReceiveDailyRewards);
        if (daily.Manager.CurrentStatus is { } status)
            ReceivedDailyRewardsStatusUpdate(status, daily.Manager.CurrentConfigDataList);
    }

    void Continue()
    {
        if (currentTile is null)
            OnDailyRewardsFlowCompleted();
        else
            currentTile.Signal_OnClaimReleased();
    }
}
