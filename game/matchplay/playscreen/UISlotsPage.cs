using Gridora.Chat;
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
public sealed partial class UISlotsPage : UIPage, IDependantModule
{
    /// <summary>Holds everything that is shown only for a match.</summary>
    public Node matchView = null!;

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
    public Group energyMultiplierGroup = null!;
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

    public override bool HoldsBackGoods => IsBusy;

    public IReadOnlyList<Type> DependenceManagers =>
    [
        typeof(ActionsManager), typeof(MatchesManager), typeof(SlotsManager), typeof(NetworkTcpBaseManager), typeof(TrainingManager),
        typeof(GR_TutorialManager), typeof(MiniGameManager), typeof(GR_ChatManager), typeof(RewardsManager),
    ];

    static ActionsManager Actions => Managers.Get<ActionsManager>()!;
    static MatchesManager Matches => Managers.Get<MatchesManager>()!;
    static SlotsManager Slots => Managers.Get<SlotsManager>()!;
    static TrainingManager Trainings => Managers.Get<TrainingManager>()!;
    static GR_TutorialManager Tutorial => Managers.Get<GR_TutorialManager>()!;
    static GR_NavigationManager Navigation => Managers.Get<GR_NavigationManager>()!;
    static CurrencyFeedbackManager? CurrencyFeedback => Managers.Get<CurrencyFeedbackManager>();
    static bool IsTraining => Navigation.IsTrainingSlot();

    public void Enable()
    {
        Actions.OnActionUpdateByUser += OnActionUpdateByUser;
        Actions.OnActionUpdateByOtherUser += OnActionUpdateByOtherUser;
        Actions.OnActionEnded += OnActionEnded;
        Actions.OnActionPointsUpdateReceived += OnActionEventReceived;
        Actions.OnActionsReceive += OnActionsReceive;
        Matches.OnFocusedMatchScoreReadyToUpdate += UpdateScores;
        Matches.OnMatchSubscribed += UpdateScores;
        Matches.OnMatchSpectated += UpdateScores;
        Matches.OnMatchStarted += OnMatchStarted;
        Slots.SlotMessageReceived += OnSlotResponseReceived;
        Slots.SlotCardDiscovered += OnSlotCardDiscover;
        Slots.SlotCardRewardFeedback += OnSlotCardRewardFeedbacks;
        Slots.SlotCardsFlowEnded += OnSlotCardsFlowEnd;
        Slots.OnNewSlottingAllowed += OnNewSlottingAllowed;
        Slots.OnTutorialSlotCardsFlowStarted += ResetCards;
        Slots.OnTutorialSlotCardsFlowEnded += DeliverRewards;
        Slots.OnTrainingTutorialSlotStarted += OnTrainingTutorialSlotStarted;
        Slots.OnTutorialRewardFeedbackReady += OnTutorialRewardFeedbackReady;
        Slots.OnTrainingTutorialSlotEnded += OnTrainingTutorialSlotEnded;
        Slots.OnInteractableBalloon += OnSlotBlocker;
        Minigames.OnMinigameReceived += OnMinigameStart;
        GR_PromoManager.Instance?.OnOfferActivatedAction += OnOfferActivated;
        TeamChat.OnNewChatMessageReceived += OnNewChatMessageReceived;
        Managers.Get<GR_NotificationsManager>()?.NewNotificationReceived += NewNotificationReceived;
        TeamChat.OnSendAssistRequest += OnSendAssistRequest;
        TeamChat.OnSendAssistDenied += OnSendAssistDenied;
        Trainings.OnEventUpdate += OnBattleEventUpdate;
        Trainings.OnUserUpdate += OnBattleEventUserUpdate;
        Tutorial.OnNewStepStart += OnNewTutorialStepStart;
        Tutorial.OnTutorialComplete += OnTutorialComplete;
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection += OnDisconnection;
        GR_PlayerData.OnFTUESlotCounterDepleted += OnFTUESlotCounterDepleted;
        Managers.Get<RewardsManager>()!.OnTrainingRewardUpdated += OnTrainingRewardUpdated;
        UIWrapper.OnPopupShown += OnPopupShown;
        UIWrapper.OnPopupHidden += OnPopupHidden;
        VXEventDispatcher.Get().Subscribe(UIActionResult.Event.OnNarrationStarted, OnNarrationStarted);
        VXEventDispatcher.Get().Subscribe(UIActionResult.Event.OnNarrationCompleted, OnNarrationCompleted);
    }

    public void Disable()
    {
        Actions.OnActionUpdateByUser -= OnActionUpdateByUser;
        Actions.OnActionUpdateByOtherUser -= OnActionUpdateByOtherUser;
        Actions.OnActionEnded -= OnActionEnded;
        Actions.OnActionPointsUpdateReceived -= OnActionEventReceived;
        Actions.OnActionsReceive -= OnActionsReceive;
        Matches.OnFocusedMatchScoreReadyToUpdate -= UpdateScores;
        Matches.OnMatchSubscribed -= UpdateScores;
        Matches.OnMatchSpectated -= UpdateScores;
        Matches.OnMatchStarted -= OnMatchStarted;
        Slots.SlotMessageReceived -= OnSlotResponseReceived;
        Slots.SlotCardDiscovered -= OnSlotCardDiscover;
        Slots.SlotCardRewardFeedback -= OnSlotCardRewardFeedbacks;
        Slots.SlotCardsFlowEnded -= OnSlotCardsFlowEnd;
        Slots.OnNewSlottingAllowed -= OnNewSlottingAllowed;
        Slots.OnTutorialSlotCardsFlowStarted -= ResetCards;
        Slots.OnTutorialSlotCardsFlowEnded -= DeliverRewards;
        Slots.OnTrainingTutorialSlotStarted -= OnTrainingTutorialSlotStarted;
        Slots.OnTutorialRewardFeedbackReady -= OnTutorialRewardFeedbackReady;
        Slots.OnTrainingTutorialSlotEnded -= OnTrainingTutorialSlotEnded;
        Slots.OnInteractableBalloon -= OnSlotBlocker;
        Minigames.OnMinigameReceived -= OnMinigameStart;
        GR_PromoManager.Instance?.OnOfferActivatedAction -= OnOfferActivated;
        TeamChat.OnNewChatMessageReceived -= OnNewChatMessageReceived;
        Managers.Get<GR_NotificationsManager>()?.NewNotificationReceived -= NewNotificationReceived;
        TeamChat.OnSendAssistRequest -= OnSendAssistRequest;
        TeamChat.OnSendAssistDenied -= OnSendAssistDenied;
        Trainings.OnEventUpdate -= OnBattleEventUpdate;
        Trainings.OnUserUpdate -= OnBattleEventUserUpdate;
        Tutorial.OnNewStepStart -= OnNewTutorialStepStart;
        Tutorial.OnTutorialComplete -= OnTutorialComplete;
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection -= OnDisconnection;
        GR_PlayerData.OnFTUESlotCounterDepleted -= OnFTUESlotCounterDepleted;
        Managers.Get<RewardsManager>()!.OnTrainingRewardUpdated -= OnTrainingRewardUpdated;
        UIWrapper.OnPopupShown -= OnPopupShown;
        UIWrapper.OnPopupHidden -= OnPopupHidden;
        VXEventDispatcher.Get().Unsubscribe(UIActionResult.Event.OnNarrationStarted, OnNarrationStarted);
        VXEventDispatcher.Get().Unsubscribe(UIActionResult.Event.OnNarrationCompleted, OnNarrationCompleted);
    }

    public override void OnRefresh()
    {
        if (!Tutorial.IsInProgress)
            OnShowStart();
    }

    public override void OnBackButton()
    {
        var isAcademy = Tutorial is { IsInProgress: true, IsMinimalFtueEnabled: false };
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
        attackButton.OnClick += SlotStartCheck;
        attackButton.OnAttackButtonPress += OnAttackButtonPress;
        backButton.AddListener(OnBackButton);
        backCaption.AddListener(OnBackButton);
        assistButton.AddListener(Signal_OnAssistButton);
        energyMultiplierButton.AddListener(Signal_OnMultiplyEnergyButton);
        multiplierBalloonFeedback.OnBalloonShow += () => energyMultiplierHighlight.SetActive(true);
        multiplierBalloonFeedback.OnBalloonHide += () => energyMultiplierHighlight.SetActive(false);
    }

    protected override void OnShowStart()
    {
        RefreshMultiplierText();
        trainingMultiplier.Node.SetActive(false);
        HideTutorialHand();
        backButton.Node.SetActive(!IsMinigameFlow);
        askHelpContainer.SetActive(!IsTraining && !Tutorial.IsInProgress);
        toast.Node.SetActive(false);
        StopAll();
        ResetPageLocalVariables();
        attackButton.RefreshButtonText();

        matchView.SetActive(!IsTraining);
        HideResult();
        if (HandleTraining())
            return;
        scoreSection.ScoreProgressBar.InitReceiver();
        UpdateScores();
        SetColors();
        HandleStandardMatch();
    }

    protected override void OnShowEnd()
    {
        promoSystemDisplayGO.SetActive(true);
        if (!IsTraining)
            CheckMinigameFlow(Actions.GetAction());
    }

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
            ResetPageLocalVariables();
        }

        ResetCards(animate: false);
        attackButton.PauseAutoAttack();
    }
}
