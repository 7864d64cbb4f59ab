/*
 * Registers the play screen's scoreboard, score bar and attack button for their tutorial steps,
 * each with a balloon, and builds the balloon that explains a spin's cards. Build does this once,
 * and PerformStep then only chooses the yards text before the base class raises anything.
 */
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>What the tutorial highlights and explains on the play screen.</summary>
public sealed class PlayScreenTutorial : UITutorial
{
    public TutorialBalloon yardsBalloon = null!;

    public static PlayScreenTutorial Build(Node root, UISlotsPage page) => root.Add<PlayScreenTutorial>(view =>
    {
        const float belowBar = 480;
        var hints = root.Column();
        var bar = page.scoreSection.Node;
        view.RaiseIn(TutorialStepName.Slotting_Scoreboard, page.scoreboard.Node).Balloon =
            hints.Explanation("clock", "tutorial_scoreboard_title", "tutorial_scoreboard_text", 390, pointsUp: true).Node;

        view.yardsBalloon = hints.Explanation("progression", "tutorial_yards_title", "tutorial_yards_text", belowBar, pointsUp: true);
        // The bar serves two steps. RaiseIn keeps one container on it with an entry for each step,
        // so each has its own balloon.
        view.RaiseIn(TutorialStepName.Slotting_ProgressionEnd, bar).Balloon = view.yardsBalloon.Node;
        view.RaiseIn(TutorialStepName.Slotting_MinigameEnd, bar).Balloon =
            hints.Explanation("progression", "tutorial_lead_title", "tutorial_lead_text", belowBar, pointsUp: true).Node;

        var button = page.attackButton.Node;
        var element = button.Tappable(corner: 125);
        // Away from the footer's ball, which lies right below.
        element.hand.Rect.Position += new Vector2(240, 80);
        var first = view.RaiseIn(TutorialStepName.Slotting_Attack, button);
        // The negative offset lifts the balloon over the button: y is -198 - 84 = -282, which
        // leaves a gap of 84 between the balloon's lower edge and the button's top.
        first.Balloon = button.Explanation("ball", "tutorial_attack_title", "tutorial_attack_text", -TutorialParts.BalloonHeight - 84).Node;
        // Both steps share one element, so the hand's shifted position holds for both.
        first.InteractableElement = view.RaiseIn(TutorialStepName.Slotting_End, button).InteractableElement = element;

        view.trainingTutorialInteractableBalloon = UITrainingTutorialInteractableBalloon.Build(root);
    });

    protected override void PerformStep(TutorialStepName step, List<TutorialContainer> containers)
    {
        // The texts for catching up apply from roll index 2. Without a slots manager the usual
        // ones are used.
        if (Managers.Get<SlotsManager>() is { TutorialRollIndex: > 1 })
            yardsBalloon.SetTexts("tutorial_catch_up_title", "tutorial_catch_up_text");
        else
            yardsBalloon.SetTexts("tutorial_yards_title", "tutorial_yards_text");
        base.PerformStep(step, containers);
    }
}
