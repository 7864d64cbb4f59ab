using System.Collections;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>
/// The flow that the popups for uncollected rewards share: show the reward (or a spinner until it is known), ask the server to pay
/// it, let the goods fly, close. A refused reward closes the popup without any feedback and stays uncollected.
/// </summary>
public abstract class UIRewardBasePopup : UIPopup
{
    public enum Event
    {
        /// <summary>Raised with whether the reward celebrates a win.</summary>
        OnSetupCompleted,
    }

    public RewardFrame frame = null!;

    readonly List<string> awaitedIds = [];
    readonly List<string> paidIds = [];
    bool hasRewards;
    Routine? waitRoutine;

    /// <summary>True from the server's confirmation until the popup is shown again.</summary>
    protected bool IsCollected { get; private set; }

    protected bool IsWaitingForReply => awaitedIds.Count > 0;

    protected bool IsBeingCollected => IsCollected || IsWaitingForReply;

    protected IReadOnlyList<string> PaidIds => paidIds;

    /// <summary>The ids of the rewards shown; none while there is nothing to collect.</summary>
    protected abstract IEnumerable<string> RewardIds { get; }

    /// <summary>The seconds after which the popup closes without a reply; null to keep waiting.</summary>
    protected virtual float? WaitTime => null;

    protected static GR_RewardsManager Rewards => Managers.Get<GR_RewardsManager>()!;

    protected static GR_NavigationManager? Navigation => Managers.Get<GR_NavigationManager>();

    /// <summary>Pressing again before the reply repeats the request, which the server pays only once.</summary>
    public void Signal_OnCollectButton()
    {
        if (IsCollected)
            return;
        if (!IsWaitingForReply && hasRewards)
            awaitedIds.AddRange(RewardIds.Where(id => id.Length > 0));
        if (!IsWaitingForReply)
        {
            Close();
            return;
        }

        frame.StartPaying();
        if (WaitTime is { } seconds)
            waitRoutine ??= StartRoutine(WaitForResponse(seconds));
        // During the tutorial the reply comes inside this call.
        foreach (var id in awaitedIds.ToArray())
            Rewards.SendCollectRewardRequest(id);
    }

    /// <summary>Goods that never fly are not counted by the header, so the feedback cannot be cut short.</summary>
    public override void OnBackButton()
    {
        if (!IsCollected)
            base.OnBackButton();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        frame.button.AddListener(Signal_OnCollectButton);
    }

    protected override void OnEnabled()
    {
        var rewards = Rewards;
        SubscribeUntilDisabled(() => rewards.OnCollectReceived += OnCollectReceived, () => rewards.OnCollectReceived -= OnCollectReceived);
        SubscribeUntilDisabled(() => rewards.OnRewardsReceived += OnRewardsReceived, () => rewards.OnRewardsReceived -= OnRewardsReceived);
        SubscribeUntilDisabled(() => rewards.OnUncollectedRewards += OnRewardsReceived, () => rewards.OnUncollectedRewards -= OnRewardsReceived);
    }

    protected override void OnShowStart()
    {
        (hasRewards, IsCollected, waitRoutine) = (false, false, null);
        awaitedIds.Clear();
        paidIds.Clear();
        frame.Reset();
        OnRewardsReceived();
    }

    /// <summary>Shows the reward. Returns false if it is not known yet; it is then tried again whenever rewards arrive.</summary>
    protected abstract bool Init();

    /// <summary>Lets the paid goods fly. The popup closes when the routine ends.</summary>
    protected abstract IEnumerator CollectReward();

    /// <summary>Closes the popup after collecting, a refusal or a timeout.</summary>
    protected virtual void Close() => UIWrapper.ClosePopup(this);

    /// <summary>Plays the sound for a win or a loss.</summary>
    protected static void SetupRewardType(bool win) => VXEventDispatcher.Get().Invoke(Event.OnSetupCompleted, win);

    void OnRewardsReceived()
    {
        if (hasRewards)
            return;
        hasRewards = Init();
        if (hasRewards)
            frame.StopSpinner();
        else
            frame.StartSpinner();
    }

    void OnCollectReceived()
    {
        // Popups can be stacked and replies can be late, so a reply that names another reward is not for this popup.
        var (rewardId, succeeded) = Rewards.LastCollect;
        if (awaitedIds.Find(id => id == rewardId || rewardId.Length == 0) is not { } answered)
            return;
        awaitedIds.Remove(answered);
        if (succeeded)
            paidIds.Add(answered);
        if (!IsWaitingForReply)
            EndWait();
    }

    IEnumerator WaitForResponse(float seconds)
    {
        yield return Wait.Seconds(seconds);
        waitRoutine = null;
        awaitedIds.Clear();
        EndWait();
    }

    void EndWait()
    {
        Stop(waitRoutine);
        if (paidIds.Count == 0)
        {
            Close();
            return;
        }

        IsCollected = true;
        frame.Lock();
        StartRoutine(CollectAndClose());
    }

    IEnumerator CollectAndClose()
    {
        yield return CollectReward();
        Close();
    }
}
