/*
 * Works out what one day of the calendar looks like and carries out its claim. The page calls
 * Setup, which fills the prizes and derives the state from the server's step. A press sends the
 * request and starts a timeout. The reply is an event that every enabled tile hears, and each acts
 * by its own state: the claimable one pays out and closes the page, the next one shows a
 * countdown.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>What both kinds of tile of the calendar share: the state of their day, and the claim.</summary>
public abstract class UIDailyRewardTile : Component
{
    const float ReplyTimeout = 10;
    const float DelayBetweenAnim = 0.2f;
    const float DelayBeforePopupClose = 1.5f;

    static readonly Clip pop = Clip.Of("claimed tile pops", 0.3f).Scale("", 1, 1.06f, Ease.OutCubic, 0, 0.1f).Scale("", 1.06f, 1, Ease.OutCubic, 0.1f);
    static readonly Clip stamp = Clip.Of("check stamps", 0.18f).Scale("", 1.8f, 1, Ease.OutCubic).Fade("", 0, 1).EndWhenDisabled();

    public UIButtonWrapper claimButton = null!;
    public UILoadingPanel loadingPanel = null!;
    public LocalizedRichText tfDay = null!;
    public Image frame = null!;
    public ClipPlayer motion = null!;
    public List<UIRewardsContainer> slots = [];

    /// <summary>
    /// The status's GeneralTimer as it was at Setup. It does not tick; the next day's tile prints
    /// it once after a claim.
    /// </summary>
    int internalCooldown;
    /// <summary>
    /// Lets one claim through per Setup. The button, the page's continue button and the back key
    /// all end up in the same method, so this guards against a second request.
    /// </summary>
    bool bCanClick;
    Routine? waitForResponse;

    public enum RewardType
    {
        Claimable,
        Collected,

        /// <summary>The day after the claimable one.</summary>
        NextDay,
        Locked,
    }

    public RewardType State { get; private set; }

    /// <summary>
    /// Evaluated afresh on each loop, so it depends on the active flags that SetupPrizes has set.
    /// </summary>
    protected IEnumerable<UIRewardsContainer> ShownSlots => slots.Where(slot => slot.Node.ActiveSelf);

    /// <param name="index">The day, counted from 0.</param>
    public void Setup(int index, GR_DailyRewardsStatus status, GR_DailyRewardConfigData row)
    {
        tfDay.SetLocalizationId(row.IsExclusive ? "daily_rewards_item_exclusive" : "match_day");
        tfDay.GenericTextReplacement($"{index + 1}");
        // Must come before SetState, which styles only the active slots and empties the amount of
        // a collected day that this call writes.
        SetupPrizes(status, row);
        internalCooldown = status.GeneralTimer;
        // With StepId 3 and no cooldown, index 1 gives 2 - 3 = -1, collected; index 2 gives 0,
        // claimable; index 3 gives 1, next day; index 4 gives 2, locked. While a cooldown runs,
        // index 3 is locked too.
        SetState((index + 1 - status.StepId) switch
        {
            < 0 => RewardType.Collected,
            0 => RewardType.Claimable,
            1 when status.IsClaimable => RewardType.NextDay,
            _ => RewardType.Locked,
        });
        bCanClick = State == RewardType.Claimable;
    }

    public void Signal_OnClaimReleased()
    {
        if (!bCanClick)
            return;
        bCanClick = false;
        // Kept so that the reply can stop it; otherwise the timeout would leave the page during
        // the payout.
        waitForResponse = StartRoutine(WaitForResponse());
        Managers.Get<GR_DailyRewardsManager>()?.Manager.SendDailyRewardsClaimRequest();
    }

    protected override void OnCreated() => claimButton.AddListener(Signal_OnClaimReleased);

    protected override void OnEnabled()
    {
        if (Managers.Get<GR_DailyRewardsManager>()?.Manager is { } manager)
            SubscribeUntilDisabled(
                () => manager.OnDailyRewardsClaimResponseReceived += OnClaimResponse, () => manager.OnDailyRewardsClaimResponseReceived -= OnClaimResponse);
    }

    protected abstract void SetupPrizes(GR_DailyRewardsStatus status, GR_DailyRewardConfigData row);

    /// <summary>Sets the frame and the text colours for <see cref="State"/>.</summary>
    protected abstract void ShowFrame(bool hasCountdown);

    void SetState(RewardType state)
    {
        State = state;
        foreach (var slot in ShownSlots)
            slot.SetLook(state);
        ShowFrame(hasCountdown: false);
        claimButton.Interactable = state == RewardType.Claimable;
        // Stopping a clip midway could leave the tile enlarged, so the scale is reset before
        // another one starts.
        motion.Stop();
        Rect.Scale = System.Numerics.Vector3.One;
        if (state == RewardType.Claimable)
            motion.Play(Motions.Claimable);
    }

    IEnumerator WaitForResponse()
    {
        loadingPanel.EnableLoading(true);
        // If no claim reply stops this routine within 10 seconds, the player moves on to the next
        // page.
        yield return Wait.Seconds(ReplyTimeout);
        loadingPanel.EnableLoading(false);
        UIDailyRewardsPage.OnDailyRewardsFlowCompleted();
    }

    void OnClaimResponse(DailyRewardClaimResponse claim)
    {
        bCanClick = false;
        Stop(waitForResponse);
        loadingPanel.EnableLoading(false);
        loadingPanel.ForceStop();
        if (State == RewardType.Claimable)
            StartRoutine(Collect());
        else if (State == RewardType.NextDay)
        {
            tfDay.Text = Countdowns.ClockWithHours(internalCooldown);
            ShowFrame(hasCountdown: true);
        }
    }

    IEnumerator Collect()
    {
        foreach (var slot in ShownSlots)
        {
            // The amount is the one listed in the status, not one read from the claim reply.
            Managers.Get<CurrencyFeedbackManager>()?.AddCurrency(
                (uint)slot.Prize.Quantity, slot.Prize.Id, slot.rewardIcon.Rect.World, CurrencyFeedbackType.FullAnimation);
            yield return Wait.Seconds(DelayBetweenAnim);
        }

        // Comes before the clips: it stops any running motion, which would cut off the pop, and it
        // activates the check marks that are stamped. With three prizes this happens after 3 × 0.2
        // = 0.6 seconds, and the page closes 1.5 seconds later.
        SetState(RewardType.Collected);
        motion.Play(pop);
        foreach (var slot in ShownSlots)
            slot.checkIcon.Get<ClipPlayer>()?.Play(stamp);
        yield return Wait.Seconds(DelayBeforePopupClose);
        UIDailyRewardsPage.OnDailyRewardsFlowCompleted();
    }
}
