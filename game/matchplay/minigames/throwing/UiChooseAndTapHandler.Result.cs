/*
 * Shows how the throw ended, once the ball has landed. OutcomePhase reads the cached outcome, lets
 * ShowTargetsResults reveal the targets one after another, then opens the panel that SetupResult
 * fills from the collected wallet changes. Experience is counted up by a separate routine, which
 * runs on beside the success effect.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;
using Varnu.Slot;

namespace Gridora.MatchPlay;

// The targets' results and the reward panel.
public sealed partial class UiChooseAndTapHandler
{
    static TrainingManager Trainings => Managers.Get<TrainingManager>()!;
    static GR_TutorialManager Tutorial => Managers.Get<GR_TutorialManager>()!;

    IEnumerator OutcomePhase(UITargetMinigameItem chosen, List<UITargetMinigameItem> others)
    {
        // Without an outcome there is nothing to reveal, so the screen leaves as if the reward had
        // been collected.
        if (cachedOutcome is not { } outcome)
        {
            Signal_OnCollectButtonPressed();
            yield break;
        }

        var scored = outcome.Result == ChooseTapResult.Types.Result.Win;
        VXEventDispatcher.Get().Invoke(Event.OnOutcomeShowStart, scored);
        yield return ShowTargetsResults(chosen, others, scored, outcome.OpponentDefence);

        // ShowsHeader reads this node, so it has to be active before SetupResult updates the
        // header.
        throwResultRoot.SetActive(true);
        minigameAnim.Play(scored ? ThrowClips.Success : ThrowClips.Blocked);
        SetupResult(scored);
        if (!scored)
            yield break;
        // The balloon depends on the step before the active one: with active index 3, step 2 is
        // looked up.
        tutorialBalloon.SetActive(Tutorial.IsInProgress && ConfigurationManager.Handler<TrainingFtueReader>().GetStep(Tutorial.ActiveStepIdx - 1) is { Tooltip: true });
        yield return Wait.Seconds(ThrowClips.Success.Length / 2);
        SlotComboEffects.Spawn(Settings.SuccessEffectName, rewardImage.Node);
    }

    /// <summary>
    /// Removes each guarded target from the list it is given, so no target gets two helmets.
    /// ThrowCo passes a list of its own, and allTargets stays whole.
    /// </summary>
    IEnumerator ShowTargetsResults(UITargetMinigameItem chosen, List<UITargetMinigameItem> others, bool scored, long guards)
    {
        outcomeText.Sprite = scored ? Title("action_success", StampColours.Own) : Title("action_blocked", StampColours.Nothing);
        outcomeText.Node.SetActive(true);
        if (scored)
            chosen.ShowScoredMove();
        else
            chosen.ShowBlockedMove();
        yield return Wait.Seconds(Settings.timeBetweenSelectedAndOthers);

        // A blocked throw has already shown one guard on the chosen target. With 3 guards, 2
        // helmets are left for the others after a block, and 3 after a score. The loop also ends
        // when the targets run out.
        for (var left = scored ? guards : guards - 1; left > 0 && others.Count > 0; left--)
        {
            // Picks at random only while there are more targets than guards left. Otherwise each
            // remaining target gets one, and index 0 shows them in their order: 3 guards on 3
            // targets take index 0 three times.
            var index = left < others.Count ? Chance.Int(0, others.Count) : 0;
            others[index].ShowHelmetAnim();
            others.RemoveAt(index);
            yield return Wait.Seconds(Settings.timeBetweenOtherHelmets);
        }
    }

    /// <summary>
    /// Reads the rewards once, so wallet changes that arrive later do not alter the panel.
    /// </summary>
    void SetupResult(bool scored)
    {
        GR_UIHeaderInitializer.UpdateFor(UIWrapper.CurrentPage!);
        if (!scored && IsTraining)
            Trainings.GetAndResetUserDeltaScore();

        rewardImage.Sprite = scored ? new EnamelPin("progression") : new EnamelPin("helmet", PinScheme.Attack);
        rewardImage.Rect.Size = rewardImage.Node.Parent!.Rect.Size * (scored ? 1.5f : 1);
        rewardDescription.SetLocalizationId(scored ? "action_success_description" : "action_blocked_description");
        rewardDescription.GenericTextReplacement(GrammaticalUtils.AddPossessiveForm(opponentName.Length > 0 ? opponentName : "Player")!);

        // A level-up can make the delta negative, because the experience then starts again from zero.
        var delta = (int)rewards.GetValueOrDefault(ProductIds.Experience);
        var xpWon = (uint)Math.Abs(delta < 0 ? UIHeaderExpBar.GetEarnedExpAmountFromWalletDeltaAmount(delta) : delta);
        // Experience stands in only if there is no progression entry at all. An entry of 0 gives
        // an amount of 0, and the text stays empty.
        var amount = rewards.GetValueOrDefault(ProductIds.Progression, xpWon);
        // Without yards, the picture beside the amount is not what was won.
        var icon = rewards.ContainsKey(ProductIds.Progression) ? "" : $"<sprite name={ProductIds.Experience}>";
        rewardProgression.Text = amount > 0 ? $"+{Separated(amount)}{icon}" : "";
        xpWonContainer.Node.SetActive(xpWon > 0);
        if (xpWon == 0)
            return;

        ShowExperience(xpWon);
        // Stays 0 outside training and during the tutorial, which leads to the plain count without
        // a multiplier.
        var percentage = IsTraining && !Tutorial.IsInProgress ? Trainings.GetTraining()?.ExpMultiplierPercentage ?? 0 : 0;
        StartRoutine(percentage > 100 ? MultiplierAnimation(xpWon, percentage) : DelayedAddCurrency(xpWon));
    }

    void ShowExperience(long amount) => xpWonContainer.SetName("+" + Separated(amount));

    IEnumerator MultiplierAnimation(uint xpWon, uint percentage)
    {
        // Works back from the total to the amount before the bonus: 300 at 150 percent shows 200
        // first, then 300 beside the factor 1.5. The long literal keeps the product from
        // overflowing a uint, and the division rounds down.
        ShowExperience(xpWon * 100L / percentage);
        yield return Wait.Seconds(0.5f);
        ShowExperience(xpWon);
        trainingMultiplier.Text = $"X{percentage / 100f}";
        trainingMultiplier.Node.SetActive(true);
        multiplierAnim.Play(SlotClips.MultiplierShows);
        yield return Wait.Seconds(SlotClips.MultiplierShows.Length);
        multiplierAnim.Play(SlotClips.MultiplierBlinks);
        yield return DelayedAddCurrency(xpWon);
    }

    IEnumerator DelayedAddCurrency(uint xpWon)
    {
        // The container was switched on in this same frame, so its position is read only when the
        // frame has ended.
        yield return Wait.EndOfFrame;
        Managers.Get<CurrencyFeedbackManager>()?.AddCurrency(xpWon, CurrencyType.Exp, xpWonContainer.image!.Rect.World, CurrencyFeedbackType.FullAnimation);
    }
}
