/*
 * Builds the node tree of the play screen and hands its parts to UISlotsPage, which works with
 * them through its public fields. Build makes the match view and the training view first, then the
 * controls, cards and reward line, and last a front column with navigation, offers, toast and
 * hints. The order matters where one part uses another: the controls and the toast both need
 * page.training, and the toast also needs the action result.
 */
using System.Numerics;
using Gridora.Competitions;
using Gridora.Engine;
using Gridora.Promotions;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

sealed class UISlotsPageLayout : ScreenLayout<UISlotsPage>
{
    /// <summary>
    /// Distances from the top in layout units, shared so that neighbouring parts meet: the offers
    /// area, for example, runs from FieldTop to RowTop, which makes it 898 - 434 = 464 high.
    /// </summary>
    public const float FieldTop = 434;
    const float RowTop = 898;
    public const float CardsTop = 1014;
    const float ControlsTop = 1436;

    /// <summary>
    /// Shrinks during the first half of the 0.9 seconds and grows back during the second. It ends
    /// at the scale it began with, so the loop shows no jump.
    /// </summary>
    static readonly Clip handTaps = Clip.Of("hand taps", 0.9f)
        .Scale("", 1, 0.88f, Ease.Sine, 0, 0.45f)
        .Scale("", 0.88f, 1, Ease.Sine, 0.45f)
        .Loop();

    protected override void Build(Node root, UISlotsPage page)
    {
        // The page follows its play and the minigame's outcome also while it is hidden.
        page.OverrideDisplayMode = DisplayMode.Canvas;

        BuildMatchView(root, page);
        // Must come before BuildControls, which stores the leaderboard button in page.training.
        page.training = UITrainingLayout.Build(root, page, FieldTop, RowTop);
        var column = BelowField(root.Column());
        BuildControls(column, page);
        var bonuses = Mirrored(column, "Bonuses");
        page.bonusContainer = SlotsLayout.Bonus(bonuses, 952, RowTop);
        BuildTrainingMultiplier(bonuses, page);
        // The dimmed part above the cards is 1014 - 434 = 580 high, which takes it up to the top
        // of the field.
        page.slotItems = SlotsLayout.Cards(column, CardsTop, dimmedAbove: CardsTop - FieldTop);
        page.slotReward = SlotsLayout.RewardLine(column, RowTop);
        page.actionResult = UIActionResultContainer.BuildStage(root);

        var front = root.Column();
        var lowerFront = BelowField(front);
        var navigation = Mirrored(lowerFront, "Navigation");
        page.backButton = navigation.BackButton(32, RowTop);
        var caption = navigation.At(128, RowTop, 560, 96, "Back caption");
        caption.Label("play_back_to_plays", Styles.Heading.Sized(46), 20, 22, 540).Shadow(Palette.Night, 4);
        page.backCaption = caption.Clickable(shrinks: false);
        page.promoSystemDisplayGO = front.At(0, FieldTop, 1080, RowTop - FieldTop, "Offers");
        // Stays hidden until OnShowEnd, and is hidden again when the page starts to leave.
        page.promoSystemDisplayGO.SetActive(false);
        page.promoSystemDisplayGO.OfferPopups(GR_LayoutDelegate.SlotsPagePopupDisplayType);
        page.toast = ToastLayout.Build(front, 32, FieldTop + 8);
        (page.toast.trainingField, page.toast.result) = (page.training.scrimmage, page.actionResult);
        // Placed by the same helper as the controls, so a hint's coordinates match those of the
        // button it belongs to, in a taller window too.
        BuildHints(Controls(lowerFront, "Hints"), page);
        page.tutorial = PlayScreenTutorial.Build(root, page);
    }

    static void BuildMatchView(Node root, UISlotsPage page)
    {
        page.matchView = root.Fill(name: "Match");
        page.scrimmage = UIScrimmageIndicator.Build(page.matchView, FieldTop);
        var column = page.matchView.Column();
        page.scoreboard = UIGenericScoreboard.Build(column, 32, 164);
        var bar = UISlotScoreProgressBar.Build(column, 32, 356);
        page.scoreSection = bar.Node.Add<UISlotsScoreSection>(section =>
            (section.bar, section.homeTeamArrows, section.awayTeamArrows) = (bar, [bar.leftIcon!], [bar.rightIcon!]));
        page.playerScoreFeedback = UIPlayerScoreFeedbackSection.Build(column, 32, FieldTop + 8, 1016);
    }

    /// <summary>A node of its own, because the page's enter animation sets the position of the column.</summary>
    static Node BelowField(Node column) => UIFieldGrowth.StartsLower(column.Fill(name: "Lower"));

    static Node Mirrored(Node column, string name) => column.Fill(name: name).Add<RightToLeftMirror>().Node;

    /// <summary>In a taller window, the controls keep to the middle of the spare room.</summary>
    static Node Controls(Node column, string name)
    {
        var node = column.At(0, ControlsTop, 1080, 250, name);
        // Moving the anchor to mid-height would shift the node, so half the reference height is
        // added back. At the reference height the controls stay at ControlsTop; in a window 200
        // units taller they sit 100 lower.
        node.Rect.AnchorMin = node.Rect.AnchorMax = new Vector2(0, 0.5f);
        node.Rect.Position += new Vector2(0, Engine.Screen.Reference.Y / 2);
        return node;
    }

    static void BuildControls(Node column, UISlotsPage page)
    {
        var controls = Controls(column, "Controls");
        page.attackButton = UIAttackButtonLayout.Build(controls, 218, 0);

        var multiplier = controls.At(32, 30, 164, 164, "Multiplier");
        page.energyMultiplierGroup = multiplier.Add<Group>();
        page.energyMultiplierHighlight = multiplier.Fill(-10, -10, -10, -20, "Highlight").Show(new Plate(Palette.Yellow.Light, 54)).Node;
        // Starts hidden; the balloon events connected in OnCreated switch it.
        page.energyMultiplierHighlight.Playing(Motions.Live).SetActive(false);
        page.energyMultiplierButton = multiplier.CaptionButton("play_energy", 0, 0);
        var stake = page.energyMultiplierButton.look!.content!.At(8, 22, 148, 80, "Stake");
        stake.Add<HorizontalGroup>().Alignment = new Vector2(0.5f);
        stake.Icon("energy", Palette.Yellow.Light, 0, 0, 54);
        page.energyMultiplierText = stake.Fill(name: "Text").Write("", Styles.Heading.Sized(72) with { UpperCase = false });

        page.askHelpContainer = controls.At(884, 30, 164, 164, "Help");
        page.assistButton = page.askHelpContainer.CaptionButton("play_help", 0, 0);
        page.assistButton.look!.content!.Icon("assist", Palette.Chalk, 42, 26, 80);
        // Takes the same place as the help button. The two do not compete, because OnShowStart
        // hides the help container in a training.
        page.training.leaderboardButton = UITrainingLayout.RanksButton(controls, 884, 30);
    }

    static void BuildTrainingMultiplier(Node column, UISlotsPage page)
    {
        // Left empty here. HandleTraining writes and shows it only for a percentage above 100, so
        // 150 reads X1.5.
        page.trainingMultiplier = column.Label("", Styles.Label.Centred() with { Tracking = 0 }, 952, RowTop + 56, 96, name: "TrainingMultiplier");
        page.trainingMultiplier.Node.Picture(new EnamelPin("experience"), 22, -54, 52);
    }

    static void BuildHints(Node hints, UISlotsPage page)
    {
        page.attackButtonTutorialHand = hints.Picture(new Glove(), 640, 90, 194, 225, "Hand").Node.Playing(handTaps);
        page.attackButtonTutorialHand.SetActive(false);
        // Centred on the controls: the multiplier starts at 32 and is 164 wide, so its middle is
        // 32 + 82 = 114. Likewise 884 + 82 = 966 for help, and 540 is half of the 1080 width. Move
        // a button and its balloon must move too.
        page.multiplierBalloonFeedback = hints.Balloon(114, 30);
        page.energyBalloonFeedback = hints.Balloon(540, 10);
        page.assistBalloonFeedback = hints.Balloon(966, 30);
    }
}
