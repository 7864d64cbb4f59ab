/*
 * Shows the experience earned in a training and collects it when the popup is closed. The frame's
 * button runs OnCloseButton, which starts Collect; that routine locks the frame, lets the tile fly
 * and only then closes the popup.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Rewards;
using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>The experience for a training of the academy. The level-up that it causes ends the step.</summary>
public sealed class UITrainingTutorialRewardPopup : UIPopup
{
    const float DelayBeforePopupClose = 1.5f;

    public RewardFrame frame = null!;
    public LocalizedRichText trainingTitle = null!;
    public List<RewardTile> tiles = [];

    Routine? collectRoutine;

    /// <summary>
    /// The routine is kept even after it ends, so further taps start no second collection until the
    /// next show clears the field.
    /// </summary>
    public override void OnCloseButton() => collectRoutine ??= StartRoutine(Collect());

    protected override void OnCreated()
    {
        base.OnCreated();
        frame.button.AddListener(OnCloseButton);
    }

    protected override void OnShowStart()
    {
        collectRoutine = null;
        frame.Reset(canClose: false);
        frame.Celebrate("training_reward_title", Occasion.Training);
        trainingTitle.GenericTextReplacement(TrainingManager.GetTrainingRomanNumber(Managers.Get<TrainingManager>()!.GetCurrentTrainingTutorialMatchId));
        var reward = Managers.Get<GR_RewardsManager>()!.GetSelectedTrainingReward();
        // With no reward selected, the tile shows an amount of 0.
        tiles.Show([(ProductIds.Experience, reward?.AmountOf(Product.Experience) ?? 0)]);
    }

    IEnumerator Collect()
    {
        frame.Lock();
        yield return RewardTile.FlyInTurn(tiles, DelayBeforePopupClose);
        UIWrapper.ClosePopup(this);
    }
}
