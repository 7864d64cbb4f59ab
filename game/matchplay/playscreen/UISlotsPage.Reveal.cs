/*
 * Plays one spin's reply back to the player. OnSlotResponseReceived stores the card ids and
 * rewards; the card events then turn the cards over, fill the reward line at the first card, and
 * show it once the cards are done. DeliverRewards updates the score bar outside a minigame and
 * hands the goods to the currency feedback. The rewards list is emptied at that hand-over, so a
 * later call finds nothing to send twice. slotsManagerCoroutineIsActive is raised with the reply
 * and lowered in OnNewSlottingAllowed; in between, no new spin starts.
 */
using System.Collections;
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Varnu.Slot;

namespace Gridora.MatchPlay;

// From the server's reply to the rewards' arrival at their counters.
public sealed partial class UISlotsPage
{
    /// <summary>The reward line has room for two.</summary>
    const int MostRewards = 2;

    const float CardsStayUpSeconds = 1;
    /// <summary>
    /// Upper limit on the wait in WaitProgressionFeedback, so popups still open if the goods are
    /// not reported as collected.
    /// </summary>
    const float LongestFlightSeconds = 5;

    List<string> lastProductIds = [];

    /// <summary>The rewards of the last reply, until they are sent to their counters.</summary>
    List<(string ProductId, uint Quantity)> rewards = [];

    /// <summary>
    /// Outcome of SetupResult at the first card. RewardFeedback reads this and not the rewards
    /// list, because in the tutorial that list can already be empty by then.
    /// </summary>
    bool hasRewardLine;

    /// <summary>The experience shown before the training's multiplier is applied; null if there is none to apply.</summary>
    uint? trainingSlotQuantity;

    bool isNarrationVisible;

    /// <summary>Flying goods start invisible while a narration covers their origin.</summary>
    float FeedbackStartAlpha => isNarrationVisible ? 0 : 1;

    static Sprite? SpriteOf(string productId) =>
        DatabaseRequester.SlotSpriteRequest.TryRequestSpriteByProductId(productId, false, out var sprite) ? sprite : null;

    static string Separated(uint amount) => GrammaticalUtils.ConvertToSeparatedString(amount);

    void OnNarrationStarted() => isNarrationVisible = true;

    void OnNarrationCompleted() => isNarrationVisible = false;

    void OnSlotResponseReceived(SlotResponse response)
    {
        waitingSlotResponse = false;
        if (response.Cards is not { } cards)
        {
            // The server would refuse the next spin too.
            attackButton.StopAutoAttack(forceUnpause: true);
            return;
        }

        // Takes over from waitingSlotResponse within the same call, so IsBusy holds from the
        // request until OnNewSlottingAllowed.
        slotsManagerCoroutineIsActive = true;
        lastProductIds = [.. cards.CardsIds];
        // Empty rewards are dropped before the limit counts: quantities 0, 5, 20, 3 leave 5 and
        // 20.
        rewards = [.. cards.SlotRewards.Where(reward => reward.Quantity > 0).Take(MostRewards).Select(reward => (reward.ProductId, reward.Quantity))];
    }

    void OnSlotCardDiscover(int index, bool isLastCard)
    {
        if (index == 0)
        {
            // Filled only now, because the line may show the previous spin's rewards until here.
            slotReward.Hide();
            hasRewardLine = SetupResult(rewards);
        }

        slotItems.DiscoverCards(lastProductIds.ElementAtOrDefault(index) ?? "", index);
        if (index == SlotsManager.CardsCount - 2 && Slots.IsProbablyATripleCombo)
            slotItems.TeaseLastCard();
    }

    void OnSlotCardRewardFeedbacks()
    {
        if (Slots.IsTripleCombo)
            slotItems.TripleCombo();
    }

    void OnSlotCardsFlowEnd()
    {
        // During the tutorial the goods leave at once and RewardFeedbackRoutine skips them;
        // otherwise that routine sends them, after the multiplier animation has been started.
        if (Tutorial.IsInProgress)
            DeliverRewards();
        RewardFeedback(resetCards: true, multiplierAnimation: !IsMinigameFlow);
    }

    void OnNewSlottingAllowed()
    {
        slotsManagerCoroutineIsActive = false;
        if (!IsTraining && !IsMinigameFlow && CurrentActionHasFinished)
            DelayActionEnd();
    }

    /// <summary>Fills the reward line without showing it. Returns false if there is nothing to show.</summary>
    bool SetupResult(List<(string ProductId, uint Quantity)> shown)
    {
        // Cleared first, or an earlier training reward would start the multiplier animation again
        // for this spin.
        trainingSlotQuantity = null;
        // One missing sprite withholds the whole line. The goods can still be delivered, since the
        // rewards list is not touched here.
        if (shown.Count == 0 || shown.Exists(reward => SpriteOf(reward.ProductId) is null))
            return false;

        var (product, quantity) = shown[0];
        var sprite = SpriteOf(product)!;
        // The first reward alone picks this case and the next, so a second one is left out of the
        // line but stays due for delivery.
        if (product == ProductIds.Gift)
            slotReward.SetSingleText("gifting_page_title");
        else if (product == ProductIds.Attack)
            slotReward.SetSingleIcon(sprite);
        else if (shown is [_, var second])
            slotReward.SetDoubleTextAndIcon(Separated(quantity), sprite, Separated(second.Quantity), SpriteOf(second.ProductId));
        else
        {
            // Were the multiple 4, a reward of 100 would read 25 until the animation; whole-number
            // division drops any remainder. The full quantity stays in the rewards list.
            if (IsTraining && !Tutorial.IsInProgress && product.Contains(ProductIds.Experience))
                trainingSlotQuantity = quantity / UISlotReward.TrainingMultiple;
            slotReward.SetTextAndIcon(Separated(trainingSlotQuantity ?? quantity), sprite);
        }

        // Set for each result because the icon is reused; a turned one would otherwise stay turned
        // for the next product.
        slotReward.firstIcon.Rect.Rotation = product == ProductIds.Progression ? YardsDirection.Turn : Vector3.Zero;
        return true;
    }

    void RewardFeedback(bool resetCards, bool multiplierAnimation)
    {
        if (hasRewardLine)
            slotReward.Show();
        StartRoutine(RewardFeedbackRoutine(resetCards, multiplierAnimation));
    }

    IEnumerator RewardFeedbackRoutine(bool resetCards, bool multiplierAnimation)
    {
        if (multiplierAnimation && trainingSlotQuantity is { } quantity)
        {
            StartRoutine(slotReward.MultiplierAnimation(quantity, startDelay: 0.1f));
            yield return Wait.Seconds(0.2f);
        }

        if (!Tutorial.IsInProgress)
            DeliverRewards();
        yield return Wait.Seconds(CardsStayUpSeconds);
        if (resetCards)
            ResetCards(animate: true);
    }

    void ResetCards(bool animate)
    {
        if (animate)
            slotItems.HideCards(Databases.GetSetting<SlotsSettings>().IntervalBetweenHideAndDiscover);
        else
            slotItems.HideCards();
        slotReward.Hide();
    }

    /// <summary>Moves the field and lets the rewards fly; the bar follows as the yards arrive.</summary>
    void DeliverRewards()
    {
        if (!IsMinigameFlow)
        {
            unrevealedYards = 0;
            SetScoreBar(lastActionUpdate, isFirstSetup: false, isSlotFlow: true);
        }

        StartCurrencyFeedback(CurrencyFeedbackType.FullAnimation);
    }

    void StartCurrencyFeedback(CurrencyFeedbackType type)
    {
        // Swapped out ahead of the checks, so the rewards count as spent even if another page is
        // current and nothing is shown.
        var due = rewards;
        rewards = [];
        if (due.Count == 0 || UIWrapper.CurrentPage != this)
            return;
        if (UIWrapper.GetNumberOfActivePopups() > 0)
            type = CurrencyFeedbackType.Instant;

        foreach (var (index, (product, quantity)) in due.Index())
            CurrencyFeedback?.AddCurrency(quantity, product, index == 0 ? slotReward.FirstIconPos : slotReward.SecondIconPos, type, FeedbackStartAlpha);
        if (due[0].ProductId != ProductIds.Progression)
            return;
        bonusContainer.BlinkLiveProgressionBonus();
        if (IsTraining && !IsMinigameFlow)
            StartRoutine(WaitProgressionFeedback());
    }

    /// <summary>Lets the popups that waited for the flying yards open.</summary>
    IEnumerator WaitProgressionFeedback()
    {
        yield return Wait.Seconds(0.5f);
        var deadline = Time.Now + LongestFlightSeconds;
        // A missing feedback manager gives null, which differs from false, so the wait then ends
        // at once.
        yield return Wait.Until(() => CurrencyFeedback?.AllCurrencyIsCollected != false || Time.Now >= deadline);
        if (IsTraining)
        {
            yield return Wait.Seconds(0.1f);
            training.UpdateTraining();
        }

        UIWrapper.PopupSystem?.EvaluateToTriggerPendingPopup();
        UIWrapper.RefreshCurrentPopup();
        if (!IsMinimalTutorial)
            yield break;
        yield return Wait.Seconds(0.5f);
        Slots.CheckTutorialLastSlot();
    }
}
