/*
 * Wires the play screen to the game's managers and takes it through showing and hiding. OnCreated
 * connects the page's own controls once, while OnEnabled subscribes to the managers until the page
 * is disabled. OnShowStart brings the screen to a known state and then sets it up for a training
 * or for a match; OnShowEnd adds what must wait for the enter animation. OnHideStart stops the
 * running routines, settles rewards that were still on their way and pauses auto-attack. Manager
 * events can arrive while the page is hidden, so handlers that act on the screen may have to check
 * for that.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Rewards;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>
/// The play screen: the player spins here, for a play of the followed match or for a training. This file has its parts and its
/// life cycle; the other parts of the class are named after their subject.
/// </summary>
public sealed partial class UISlotsPage : UIPage
{
    /// <summary>Holds everything that is shown only for a match.</summary>
    public Node matchView = null!;

    /// <summary>
    /// UISlotsPageLayout assigns this and the other public parts when it builds the screen, which
    /// is why they are declared non-null without a value here.
    /// </summary>
    public UITraining training = null!;
    public UIGenericScoreboard scoreboard = null!;
    public UISlotsScoreSection scoreSection = null!;
    public UIScrimmageIndicator scrimmage = null!;
    public UIPlayerScoreFeedbackSection playerScoreFeedback = null!;
    public UIActionResultContainer actionResult = null!;
    public UISlotItems slotItems = null!;
    public UISlotReward slotReward = null!;
    public UISlotBonusContainer bonusContainer = null!;
    public UIAttackButton attackButton = null!;
    public Node attackButtonTutorialHand = null!;
    public UIBalloonComponent energyBalloonFeedback = null!;
    public UIButtonWrapper backButton = null!;
    public UIButtonWrapper backCaption = null!;
    public UIButtonWrapper energyMultiplierButton = null!;
    public LocalizedRichText energyMultiplierText = null!;
    /// <summary>
    /// Lets ShowMultiplierButton hide the multiplier through its alpha and interactivity, leaving
    /// the node active.
    /// </summary>
    public Group energyMultiplierGroup = null!;
    /// <summary>
    /// Switched by the multiplier balloon's show and hide events, so code that wants the highlight
    /// shows or resets the balloon.
    /// </summary>
    public Node energyMultiplierHighlight = null!;
    public UIBalloonComponent multiplierBalloonFeedback = null!;
    public Node askHelpContainer = null!;
    public UIButtonWrapper assistButton = null!;
    public UIBalloonComponent assistBalloonFeedback = null!;

    /// <summary>The parent for offer badges. It is shown once the page has entered.</summary>
    public Node promoSystemDisplayGO = null!;

    public LocalizedRichText trainingMultiplier = null!;
    public UIToastItemInGamePopup toast = null!;
    public UITutorial tutorial = null!;

    public override BaseState MacroState => new SlotsState();

    /// <summary>
    /// Uses IsBusy, not IsSlotsFlowActive: controls that are merely locked, for example before a
    /// training starts, do not hold goods back.
    /// </summary>
    public override bool HoldsBackGoods => IsBusy;

    /// <summary>
    /// Managers are looked up again at each use and not kept in fields. Those marked with an
    /// exclamation mark must exist while the page is in use; CurrencyFeedback may be null, and its
    /// callers allow for that.
    /// </summary>
    static ActionsManager Actions => Managers.Get<ActionsManager>()!;
    static MatchesManager Matches => Managers.Get<MatchesManager>()!;
    static SlotsManager Slots => Managers.Get<SlotsManager>()!;
    static TrainingManager Trainings => Managers.Get<TrainingManager>()!;
    static GR_TutorialManager Tutorial => Managers.Get<GR_TutorialManager>()!;
    static GR_NavigationManager Navigation => Managers.Get<GR_NavigationManager>()!;
    static CurrencyFeedbackManager? CurrencyFeedback => Managers.Get<CurrencyFeedbackManager>();
    static bool IsTraining => Navigation.IsTrainingSlot();

    /// <summary>
    /// Runs the whole show setup again. The tutorial is left out because that setup can call
    /// HandleTutorial, which may move it a step further on a mere refresh.
    /// </summary>
    public override void OnRefresh()
    {
        if (!Tutorial.IsInProgress)
            OnShowStart();
    }

    public override void OnBackButton()
    {
        var isAcademy = Tutorial is { IsInProgress: true, IsMinimalFtueEnabled: false };
        // InterceptsNavigation comes last, so it is asked only if the button is on and the
        // tutorial lets the player leave. The full tutorial does so only at AcademySlotting; the
        // minimal one has no such limit here.
        if (!backButton.IsOn || (isAcademy && !Tutorial.IsStep(TutorialStepName.AcademySlotting)) || SlotsManager.InterceptsNavigation())
            return;
        if (Tutorial.IsInProgress || IsTraining)
            UIWrapper.OpenPage<UIMainPage>();
        else
            UIWrapper.OpenPage<UIActionsPage>();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // OnClick goes straight to SlotStartCheck, whereas a press first goes through
        // OnAttackButtonPress, which can answer with an energy hint instead of a spin.
        attackButton.OnClick += SlotStartCheck;
        attackButton.OnAttackButtonPress += OnAttackButtonPress;
        backButton.AddListener(OnBackButton);
        backCaption.AddListener(OnBackButton);
        assistButton.AddListener(Signal_OnAssistButton);
        energyMultiplierButton.AddListener(Signal_OnMultiplyEnergyButton);
        multiplierBalloonFeedback.OnBalloonShow += () => energyMultiplierHighlight.SetActive(true);
        multiplierBalloonFeedback.OnBalloonHide += () => energyMultiplierHighlight.SetActive(false);
    }

    /// <summary>
    /// Gives each subscription together with its exact reverse. A handler added without its reverse
    /// would stay attached after the page is disabled and run twice once the page is enabled again.
    /// </summary>
    protected override void OnEnabled()
    {
        // Kept in locals so that both lambdas of a pair use the same object, even if the manager
        // is replaced in between. Inside this method, rewards means the manager and hides the
        // field that lists the spin's rewards.
        var (connection, rewards, inbox) = (Managers.Get<NetworkTcpBaseManager>()!, Managers.Get<RewardsManager>()!, Managers.Get<GR_NotificationsManager>());
        var (offers, dispatcher) = (GR_PromoManager.Instance, VXEventDispatcher.Get());
        SubscribeUntilDisabled(() => Actions.OnActionUpdateByUser += OnActionUpdateByUser, () => Actions.OnActionUpdateByUser -= OnActionUpdateByUser);
        SubscribeUntilDisabled(
            () => Actions.OnActionUpdateByOtherUser += OnActionUpdateByOtherUser, () => Actions.OnActionUpdateByOtherUser -= OnActionUpdateByOtherUser);
        SubscribeUntilDisabled(() => Actions.OnActionEnded += OnActionEnded, () => Actions.OnActionEnded -= OnActionEnded);
        SubscribeUntilDisabled(() => Actions.OnActionPointsUpdateReceived += OnActionEventReceived, () => Actions.OnActionPointsUpdateReceived -= OnActionEventReceived);
        SubscribeUntilDisabled(() => Actions.OnActionsReceive += OnActionsReceive, () => Actions.OnActionsReceive -= OnActionsReceive);
        SubscribeUntilDisabled(() => Matches.OnFocusedMatchScoreReadyToUpdate += UpdateScores, () => Matches.OnFocusedMatchScoreReadyToUpdate -= UpdateScores);
        SubscribeUntilDisabled(() => Matches.OnMatchSubscribed += UpdateScores, () => Matches.OnMatchSubscribed -= UpdateScores);
        SubscribeUntilDisabled(() => Matches.OnMatchSpectated += UpdateScores, () => Matches.OnMatchSpectated -= UpdateScores);
        SubscribeUntilDisabled(() => Matches.OnMatchStarted += OnMatchStarted, () => Matches.OnMatchStarted -= OnMatchStarted);
        // This event and the four after it carry one reveal. The handlers count on the reply
        // coming first, as it fills the card ids and rewards, and on card index 0 coming before
        // the end of the flow, as it fills the reward line.
        SubscribeUntilDisabled(() => Slots.SlotMessageReceived += OnSlotResponseReceived, () => Slots.SlotMessageReceived -= OnSlotResponseReceived);
        SubscribeUntilDisabled(() => Slots.SlotCardDiscovered += OnSlotCardDiscover, () => Slots.SlotCardDiscovered -= OnSlotCardDiscover);
        SubscribeUntilDisabled(() => Slots.SlotCardRewardFeedback += OnSlotCardRewardFeedbacks, () => Slots.SlotCardRewardFeedback -= OnSlotCardRewardFeedbacks);
        SubscribeUntilDisabled(() => Slots.SlotCardsFlowEnded += OnSlotCardsFlowEnd, () => Slots.SlotCardsFlowEnded -= OnSlotCardsFlowEnd);
        SubscribeUntilDisabled(() => Slots.OnNewSlottingAllowed += OnNewSlottingAllowed, () => Slots.OnNewSlottingAllowed -= OnNewSlottingAllowed);
        // The tutorial's own flow drives ResetCards and DeliverRewards directly; the event's
        // argument decides whether the cards are hidden with an animation.
        SubscribeUntilDisabled(() => Slots.OnTutorialSlotCardsFlowStarted += ResetCards, () => Slots.OnTutorialSlotCardsFlowStarted -= ResetCards);
        SubscribeUntilDisabled(() => Slots.OnTutorialSlotCardsFlowEnded += DeliverRewards, () => Slots.OnTutorialSlotCardsFlowEnded -= DeliverRewards);
        SubscribeUntilDisabled(
            () => Slots.OnTrainingTutorialSlotStarted += OnTrainingTutorialSlotStarted, () => Slots.OnTrainingTutorialSlotStarted -= OnTrainingTutorialSlotStarted);
        SubscribeUntilDisabled(
            () => Slots.OnTutorialRewardFeedbackReady += OnTutorialRewardFeedbackReady, () => Slots.OnTutorialRewardFeedbackReady -= OnTutorialRewardFeedbackReady);
        SubscribeUntilDisabled(
            () => Slots.OnTrainingTutorialSlotEnded += OnTrainingTutorialSlotEnded, () => Slots.OnTrainingTutorialSlotEnded -= OnTrainingTutorialSlotEnded);
        SubscribeUntilDisabled(() => Slots.OnInteractableBalloon += OnSlotBlocker, () => Slots.OnInteractableBalloon -= OnSlotBlocker);
        SubscribeUntilDisabled(() => Minigames.OnMinigameReceived += OnMinigameStart, () => Minigames.OnMinigameReceived -= OnMinigameStart);
        // With no promo manager, both lambdas do nothing; the inbox below is handled the same way.
        SubscribeUntilDisabled(() => offers?.OnOfferActivatedAction += OnOfferActivated, () => offers?.OnOfferActivatedAction -= OnOfferActivated);
        SubscribeUntilDisabled(() => TeamChat.OnNewChatMessageReceived += OnNewChatMessageReceived, () => TeamChat.OnNewChatMessageReceived -= OnNewChatMessageReceived);
        SubscribeUntilDisabled(() => inbox?.NewNotificationReceived += NewNotificationReceived, () => inbox?.NewNotificationReceived -= NewNotificationReceived);
        SubscribeUntilDisabled(() => TeamChat.OnSendAssistRequest += OnSendAssistRequest, () => TeamChat.OnSendAssistRequest -= OnSendAssistRequest);
        SubscribeUntilDisabled(() => TeamChat.OnSendAssistDenied += OnSendAssistDenied, () => TeamChat.OnSendAssistDenied -= OnSendAssistDenied);
        SubscribeUntilDisabled(() => Trainings.OnEventUpdate += OnBattleEventUpdate, () => Trainings.OnEventUpdate -= OnBattleEventUpdate);
        SubscribeUntilDisabled(() => Trainings.OnUserUpdate += OnBattleEventUserUpdate, () => Trainings.OnUserUpdate -= OnBattleEventUserUpdate);
        SubscribeUntilDisabled(() => Tutorial.OnNewStepStart += OnNewTutorialStepStart, () => Tutorial.OnNewStepStart -= OnNewTutorialStepStart);
        SubscribeUntilDisabled(() => Tutorial.OnTutorialComplete += OnTutorialComplete, () => Tutorial.OnTutorialComplete -= OnTutorialComplete);
        SubscribeUntilDisabled(() => connection.OnDisconnection += OnDisconnection, () => connection.OnDisconnection -= OnDisconnection);
        SubscribeUntilDisabled(
            () => GR_PlayerData.OnFTUESlotCounterDepleted += OnFTUESlotCounterDepleted, () => GR_PlayerData.OnFTUESlotCounterDepleted -= OnFTUESlotCounterDepleted);
        SubscribeUntilDisabled(() => rewards.OnTrainingRewardUpdated += OnTrainingRewardUpdated, () => rewards.OnTrainingRewardUpdated -= OnTrainingRewardUpdated);
        SubscribeUntilDisabled(() => UIWrapper.OnPopupShown += OnPopupShown, () => UIWrapper.OnPopupShown -= OnPopupShown);
        SubscribeUntilDisabled(() => UIWrapper.OnPopupHidden += OnPopupHidden, () => UIWrapper.OnPopupHidden -= OnPopupHidden);
        // Start and completion must both be heard: they switch isNarrationVisible, which decides
        // whether flying goods start invisible.
        SubscribeUntilDisabled(
            () => dispatcher.Subscribe(UIActionResult.Event.OnNarrationStarted, OnNarrationStarted),
            () => dispatcher.Unsubscribe(UIActionResult.Event.OnNarrationStarted, OnNarrationStarted));
        SubscribeUntilDisabled(
            () => dispatcher.Subscribe(UIActionResult.Event.OnNarrationCompleted, OnNarrationCompleted),
            () => dispatcher.Unsubscribe(UIActionResult.Event.OnNarrationCompleted, OnNarrationCompleted));
    }

    protected override void OnShowStart()
    {
        RefreshMultiplierText();
        trainingMultiplier.Node.SetActive(false);
        HideTutorialHand();
        backButton.Node.SetActive(!IsMinigameFlow);
        askHelpContainer.SetActive(!IsTraining && !Tutorial.IsInProgress);
        toast.DismissMessage(animation: false);
        assistBalloonFeedback.Reset();
        // Routines of the last visit stop before the flags are reset, so none of them goes on into
        // the new one. The reset also unlocks the attack button, so it must come before
        // HandleTraining, where LockAfterLevelUp may lock it again.
        StopAll();
        ResetPageLocalVariables();
        attackButton.RefreshButtonText();

        matchView.SetActive(!IsTraining);
        HideResult();
        // A training is fully set up at this point; the remaining steps concern only the match
        // view. In match mode the call still initializes the training part before it returns
        // false.
        if (HandleTraining())
            return;
        scoreSection.ScoreProgressBar.InitReceiver();
        UpdateScores();
        SetColors();
        HandleStandardMatch();
    }

    /// <summary>
    /// Offers and the minigame check wait until the page has entered. A training skips the check,
    /// since HandleTraining has already looked at the minigame's stage.
    /// </summary>
    protected override void OnShowEnd()
    {
        promoSystemDisplayGO.SetActive(true);
        if (!IsTraining)
            CheckMinigameFlow(Actions.GetAction());
    }

    /// <summary>
    /// Stopping the routines can cut off RewardFeedbackRoutine before it has delivered. The instant
    /// feedback then settles what is left in the rewards list, and does nothing if the goods have
    /// already been sent. In a minigame the list is left as it is.
    /// </summary>
    protected override void OnHideStart()
    {
        StopAll();
        promoSystemDisplayGO.SetActive(false);
        if (IsSlotsFlowActive)
        {
            if (IsMinigameFlow)
                attackButton.PauseAutoAttack();
            else
                StartCurrencyFeedback(CurrencyFeedbackType.Instant);
            // The stopped reveal must not leave its flags raised, or IsBusy would go on blocking
            // spins.
            ResetPageLocalVariables();
        }

        ResetCards(animate: false);
        // Paused, not stopped, so that HandleTraining can let auto-attack go on when the player
        // returns.
        attackButton.PauseAutoAttack();
    }
}
