/*
 * Setup fills in the level and the reward tiles, and OnShowStart prepares the frame and moves the
 * tutorial on. The continue button and OnCloseButton both start Collect, which flies the tiles to
 * the header, closes the popup and then tries to open the team leaderboard. The field
 * collectRoutine marks that this has begun; hiding the popup clears it.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

/// <summary>Celebrates a new level. Its rewards are in the wallet already; continuing lets them fly to the header.</summary>
public sealed class UILevelProgressionPopup : UIPopup
{
    const float DelayBetweenRewardsFeedbacks = 0.2f;
    const float DelayBeforePopupClose = 1.5f;

    public RewardFrame frame = null!;
    public Image currentLevel = null!;
    public UIButtonWrapper infoButton = null!;
    public List<RewardTile> rewards = [];

    /// <summary>
    /// Not null from the first press until the popup starts to hide. Meanwhile the popup no longer
    /// has to be answered, and a reconnection does not close it.
    /// </summary>
    Routine? collectRoutine;

    public UILevelProgressionPopup() => soundName = "sfx_level_up";

    public override SoundCue OpeningSound => new(soundName, 0.6f);

    public override bool MustBeAnswered => GR_TutorialManager.Running is null && collectRoutine is null;

    /// <summary>
    /// A missing CurrencyFeedbackManager does not block the popup; only one that reports
    /// uncollected currency does. In the same way, a missing navigation manager counts as no
    /// minigame flow.
    /// </summary>
    public override bool CanBeTriggered =>
        Managers.Get<CurrencyFeedbackManager>() is not { AllCurrencyIsCollected: false }
        && !GameState.Is<MinigameState>() && !GameState.Is<ClubState>() && Managers.Get<GR_NavigationManager>()?.GetIsMinigameFlow() != true
        && UIWrapper.CurrentPopup is not (UILeagueRewardPopup or UICupRewardPopup or UILiveRewardPopup or UIScheduledMaintenanceInfoPopup);

    /// <summary>The leaderboard would keep the player from a live match.</summary>
    public static void TryToOpenLevelLeaderboardPopup()
    {
        // Without a MatchesManager the comparison is with null, which counts as no live match.
        if (GR_TutorialManager.Running is null && Managers.Get<MatchesManager>()?.GetMatches().Exists(match => match.IsLive) != true)
            UIWrapper.OpenPopup<UILevelLeaderboardPopup>();
    }

    /// <summary>Shows the level and its last two rewards, the last one first.</summary>
    public void Setup(ClientLevelUp? levelUp)
    {
        // Without level-up data the star shows the player's current level, and the tiles stay
        // empty.
        currentLevel.Sprite = new LevelStar((int)(levelUp?.Level ?? PlayerData.UserSkill.Level));
        rewards.Show([.. (levelUp?.RewardsList ?? []).Reverse().Select(reward => (reward.ProductId, (uint)reward.Quantity))]);
        // With no rewards to show, the frame shrinks to its top part and foot. The other branch
        // restores the full height, since an earlier Setup may have shrunk it.
        frame.Resize(levelUp is { RewardsList.Count: > 0 } ? UILevelProgressionPopupLayout.Height : 140 + RewardFrame.Foot);
    }

    /// <summary>
    /// A second press while Collect runs keeps the running routine, so the tiles do not fly twice.
    /// </summary>
    public override void OnCloseButton() => collectRoutine ??= StartRoutine(Collect());

    protected override void OnCreated()
    {
        base.OnCreated();
        frame.button.AddListener(OnCloseButton);
        infoButton.AddListener(UIWrapper.OpenPopup<UILevelUpInfoPopup>);
    }

    protected override void OnEnabled()
    {
        if (Managers.Get<ReconnectionManager>() is { } connection)
            SubscribeUntilDisabled(() => connection.OnReconnectionDone += OnReconnectionDone, () => connection.OnReconnectionDone -= OnReconnectionDone);
    }

    protected override void OnShowStart()
    {
        frame.Reset(canClose: false);
        frame.Celebrate("level_up_title", Occasion.Level);
        frame.outside.Interactable = GR_TutorialManager.Running is null;
        infoButton.Node.SetActive(GR_TutorialManager.Running is null);
        // Showing the popup completes a RewardTutorialStep. The LevelUp step is completed only
        // when the popup hides, in OnHideStart.
        if (GR_TutorialManager.Running is { CurrentStep: RewardTutorialStep } tutorial)
            tutorial.GoToNextStep();
    }

    protected override void OnShowEnd() => GR_PromoEvents.TriggerLevelUpPopupEvent(shown: true);

    protected override void OnHideStart()
    {
        // Without this reset, the next level-up shown by the same popup could not be collected,
        // because OnCloseButton would find the old routine.
        collectRoutine = null;
        if (GR_TutorialManager.Running is { } tutorial && tutorial.IsStep(TutorialStepName.LevelUp))
            tutorial.GoToNextStep();
    }

    IEnumerator Collect()
    {
        frame.Lock();
        infoButton.Node.SetActive(false);
        yield return RewardTile.FlyInTurn(rewards, DelayBetweenRewardsFeedbacks);
        yield return Wait.Seconds(DelayBeforePopupClose);
        // The popup is closed before the leaderboard is requested, so the two do not compete for
        // the screen.
        UIWrapper.ClosePopup(this);
        TryToOpenLevelLeaderboardPopup();
    }

    /// <summary>The new session has brought the header up to date, so there is nothing left to count.</summary>
    void OnReconnectionDone()
    {
        // Once Collect runs, it closes the popup itself and goes on to the leaderboard. In the
        // tutorial the popup stays, because its steps depend on it.
        if (GR_TutorialManager.Running is null && collectRoutine is null)
            UIWrapper.ClosePopup(this);
    }
}
