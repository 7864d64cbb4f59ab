/*
 * Runs the screen of one throw, from the opponent's card to the collected reward. Minigame events
 * store the outcome and the wallet changes, while a tap starts the routine that uses them after
 * the ball has landed. EnableContent resets the visible parts and starts the opening; hiding the
 * page stops the routines and clears the rewards and the tapped index. The opponent's details are
 * requested by id and fill the card when they arrive.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;
using Varnu.Lobby;
using Varnu.Slot;

namespace Gridora.MatchPlay;

/// <summary>The screen of the throw. This file has its parts, its life cycle and the opponent's card.</summary>
public sealed partial class UiChooseAndTapHandler : UiMinigameHandler
{
    public enum Event
    {
        OnThrowBallStart,

        /// <summary>Raised with whether the throw scored.</summary>
        OnOutcomeShowStart,
    }

    /// <summary>From left to right.</summary>
    public List<UITargetMinigameItem> allTargets = [];

    public Node genericButtonsContainer = null!;
    public Node fieldButtonsContainer = null!;

    public Image enemyPlayerCardImage = null!;
    public LocalizedRichText enemyPlayerName = null!;
    public UIPlayerPic enemyPlayerAvatar = null!;
    public UIOnlineDot enemyOnlineDot = null!;
    public UITeamPic enemyPlayerClub = null!;
    public UITeamName enemyPlayerClubName = null!;

    public Node player3D = null!;
    public UIThrower thrower = null!;
    public StateAnimator playerAnim = null!;
    public Node launchPos = null!;
    public Node ball = null!;
    public ClipPlayer minigameAnim = null!;

    public Image outcomeText = null!;
    public Node throwResultRoot = null!;
    public Image rewardImage = null!;
    public LocalizedRichText rewardProgression = null!;
    public LocalizedRichText rewardDescription = null!;
    public UIGenericContainer xpWonContainer = null!;
    public LocalizedRichText trainingMultiplier = null!;
    public ClipPlayer multiplierAnim = null!;
    public UIButtonWrapper collectBtn = null!;
    public Node tutorialBalloon = null!;

    /// <summary>
    /// Wallet changes by product id, kept until the page is hidden. SetupResult reads them for the
    /// panel.
    /// </summary>
    readonly Dictionary<string, long> rewards = [];
    /// <summary>
    /// Null until the first outcome arrives. EnableContent leaves it alone, so an outcome received
    /// before the screen opens is still there for the card and the result.
    /// </summary>
    ChooseTapResult? cachedOutcome;
    /// <summary>
    /// Empty until the opponent's data has arrived. SetupResult then uses a general name in its
    /// place.
    /// </summary>
    string opponentName = "";

    /// <summary>-1 until a target has been tapped.</summary>
    public int ButtonPressedIdx { get; private set; } = -1;

    public override bool ShowsHeader => throwResultRoot.Active;

    protected override MinigameIdentifier Identifier => new(MinigameOutcome.OutcomeOneofCase.ChooseTapResult);

    static MinigamesSettings Settings => Databases.GetSetting<MinigamesSettings>();
    static GR_CameraManager Cameras => Managers.Get<GR_CameraManager>()!;
    static GR_PlayersManager Players => Managers.Get<GR_PlayersManager>()!;
    static bool IsTraining => Managers.Get<GR_NavigationManager>()!.IsTrainingSlot();

    public override void OnBackButton()
    {
        // Going back counts as collecting, and does nothing while the collect button is inactive.
        if (collectBtn.Node.Active)
            Signal_OnCollectButtonPressed();
    }

    protected override void OnCreated()
    {
        // Each callback captures its own index, which Signal_OnButtonPressed uses to find the
        // target in allTargets again. The order of the list must therefore not change after this.
        foreach (var (index, target) in allTargets.Index())
            target.RegisterCallback(() => Signal_OnButtonPressed(index));
        collectBtn.AddListener(Signal_OnCollectButtonPressed);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The locals are captured by both lambdas of a pair, so unsubscribing reaches the same
        // objects that were subscribed to.
        var (minigame, players) = (Minigames.Get<ChooseAndTapMinigame>()!, Players);
        SubscribeUntilDisabled(() => minigame.OnChooseAndTapMinigameResolved += OnResolved, () => minigame.OnChooseAndTapMinigameResolved -= OnResolved);
        SubscribeUntilDisabled(
            () => minigame.OnChooseAndTapMinigameGetReward += ExtractSlotResult, () => minigame.OnChooseAndTapMinigameGetReward -= ExtractSlotResult);
        SubscribeUntilDisabled(
            () => players.OnOtherUserInfoDataRetrieved += OnOtherUserInfoDataRetrieved, () => players.OnOtherUserInfoDataRetrieved -= OnOtherUserInfoDataRetrieved);
    }

    /// <summary>
    /// A routine that is cut off during the slow motion never reaches its own line that restores
    /// the scale.
    /// </summary>
    protected override void OnDisabled() => Time.Scale = 1;

    /// <summary>
    /// Puts back what the last throw left behind: results, helmets, shades, the thrower's look and
    /// the opponent's name. The rewards are not touched here, because they may have arrived
    /// already.
    /// </summary>
    protected override void EnableContent()
    {
        // The target buttons stay hidden until InitAnim has finished, and the result panel until
        // OutcomePhase opens it.
        foreach (var node in new[] { tutorialBalloon, fieldButtonsContainer, outcomeText.Node, ball, throwResultRoot, trainingMultiplier.Node })
            node.SetActive(false);
        genericButtonsContainer.SetActive(true);
        allTargets.ForEach(target => target.ResetStatus());
        thrower.Dress();
        player3D.SetActive(true);

        enemyPlayerCardImage.Sprite = ChooseAndTapLayout.OpponentPlate(IsTraining ? Palette.Grey : Palette.Red);
        // Clears the name on the card and the stored copy together, so the reward text cannot name
        // the previous opponent.
        enemyPlayerName.Text = opponentName = "";
        enemyPlayerClub.Setup(null);
        enemyPlayerClubName.Setup(null);
        RequestOpponentData();
        StartRoutine(InitAnim());
    }

    protected override void OnMinigamePageShow() => RequestOpponentData();

    /// <summary>The page can be closed at any moment, for example by a new login during the slow motion.</summary>
    protected override void OnMinigamePageHide()
    {
        // Comes before the resets, so that no running throw can slow the time again or read
        // rewards that have been cleared.
        StopAll();
        Time.Scale = 1;
        rewards.Clear();
        ButtonPressedIdx = -1;
        player3D.SetActive(false);
        // An effect that was cut short would go on at the next throw.
        foreach (var effect in rewardImage.Node.Children)
            effect.SetActive(false);
    }

    void OnResolved(MinigameOutcome outcome) => cachedOutcome = outcome.ChooseTapResult;

    void ExtractSlotResult(WalletUpdates changes)
    {
        // A later change to the same product replaces the earlier one: deltas of 5 and then 8
        // leave 8, not 13.
        foreach (var update in changes.Updates)
            rewards[update.ProductId] = update.DeltaAmount;
    }

    void Signal_OnCollectButtonPressed() => UIWrapper.OpenPage<UISlotsPage>();

    /// <summary>
    /// Called both when the content is enabled and when the page is shown. Without an outcome or an
    /// opponent's id it does nothing, and the card stays blank.
    /// </summary>
    void RequestOpponentData()
    {
        if (cachedOutcome is not { OpponentId: { Length: > 0 } id })
            return;
        enemyPlayerAvatar.Setup(new ProfilePicData(id));
        enemyOnlineDot.Setup(id);
        Players.RequestOtherPlayerInfoData(id);
    }

    void OnOtherUserInfoDataRetrieved(OtherUserInfoData player)
    {
        // Answers for other users arrive through the same event, so only the current opponent's is
        // accepted, and only during the minigame. The check for an empty id is needed because it
        // would equal the empty id of an outcome without an opponent.
        if (player.Id.Length == 0 || player.Id != cachedOutcome?.OpponentId || !GameState.Is<MinigameState>())
            return;
        // Also kept for SetupResult, which puts the possessive form into the reward's description.
        // If the answer comes after the panel was filled, that text does not change.
        enemyPlayerName.Text = opponentName = RichText.Plain(player.DisplayName.Length > 0 ? player.DisplayName : "Player");
        Players.RequestPlayerAvatar(player.Id, SpriteCacheManager.SizeTier.Large);
        enemyPlayerClub.Setup(new TeamPicData(player.TeamId));
        enemyPlayerClubName.Setup(new TeamNameData(player.TeamId));
    }
}
