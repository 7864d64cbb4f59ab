using Gridora.Engine;
using static Gridora.Tutorial.TutorialStepName;

namespace Gridora.Tutorial;

/// <summary>
/// The phases and steps of both variants. A restarted game resumes at the beginning of a phase. The server's sheets count on the
/// order of the phases: "ftueV3" numbers them from 1, and "ftueRewards" and "minimalFtuePhases" refer to them too.
/// </summary>
public static class TutorialScript
{
    /// <summary>What covers the screen during a step.</summary>
    enum Cover { Nothing, Clear, Dark }

    public static void Build(Node root)
    {
        var profile = root.Phase<GR_EditProfileTutorialPhase>(isMinimal: true, isAcademy: true);
        profile.Step<VXTutorialStep>(EditProfile, Cover.Nothing);
        var team = root.Phase<GR_TeamSelectionTutorialPhase>(isMinimal: true, isAcademy: true);
        team.Step<TeamSelectionTutorialStep>(SelectTeam, Cover.Nothing);

        BuildMatch(root.Phase<GR_NormalMatchTutorialPhase>(isMinimal: true));
        BuildWayToRealMatch(root.Phase<GR_NormalMatchTutorialPhase>(isMinimal: true));

        foreach (var (index, training) in new TrainingTutorialSettings().TrainingMatches.Index())
            BuildTraining(root.Phase<GR_TrainingMatchTutorialPhase>(isAcademy: true), training, level: index + 2);
        root.Phase<GR_LockedMatchTutorialPhase>(isAcademy: true).Step<TutorialCompleteTutorialStep>(FtueCompletedPopup, Cover.Clear);
    }

    static void BuildMatch(Node phase)
    {
        phase.Step<TeamWelcomeTutorialStep>(TeamWelcomePopup, Cover.Clear);
        phase.Step<VXTutorialStep>(Matches, Cover.Dark).EndOnTap = true;
        phase.Step<VXTutorialStep>(Match, Cover.Dark);
        phase.Step<VXTutorialStep>(Actions, Cover.Dark);
        phase.Step<VXTutorialStep>(Slotting_Scoreboard, Cover.Dark).EndOnTap = true;
        phase.Step<VXTutorialStep>(Slotting_Attack, Cover.Dark);

        // Every spin jumps to Slotting and runs on to Slotting_End, which waits for the next one.
        phase.Step<VXTutorialStep>(Slotting, Cover.Clear);
        phase.Step<VXTutorialStep>(Slotting_Tip, Cover.Clear);
        phase.Step<VXTutorialStep>(Slotting_Animation, Cover.Clear);
        phase.Step<SlottingProgressionEndTutorialStep>(Slotting_ProgressionEnd, Cover.Dark).EndOnTap = true;
        phase.Step<VXTutorialStep>(Slotting_End, Cover.Clear);

        // A timed step must not end on a tap too, because its timer would then skip the next step.
        phase.Step<SlottingMinigameEndTutorialStep>(Slotting_MinigameEnd, Cover.Clear).TimedNextStepAfterSecs = 3;
        phase.Step<TouchdownTutorialStep>(Touchdown, Cover.Clear).TimedNextStepAfterSecs = 2;
        phase.Step<ActionCompletedTutorialStep>(ActionCompleted, Cover.Clear).TimedNextStepAfterSecs = 3;
        phase.Step<MatchRewardTutorialStep>(MatchReward, Cover.Clear);
        phase.Step<VXTutorialStep>(LevelUp, Cover.Clear);
    }

    static void BuildWayToRealMatch(Node phase)
    {
        phase.Step<MainPageTutorialStep>(LevelUpAnimation, Cover.Clear);
        // First the footer's button, then the chat itself.
        phase.Step<OpenChatTutorialStep>(TutorialStepName.Chat, Cover.Dark);
        phase.Step<VXTutorialStep>(TutorialStepName.Chat, Cover.Dark);
        phase.Step<VXTutorialStep>(NextMatch, Cover.Dark);
    }

    static void BuildTraining(Node phase, TrainingTutorialMatchSettings training, int level)
    {
        phase.Step<TrainingMatchTutorialStep>(training.Step, Cover.Dark).trainingId = training.PhaseId;
        phase.Step<SlotIntroductionTutorialStep>(AcademyIntroductionPopup, Cover.Clear);
        phase.Step<VXTutorialStep>(AcademySlotting, Cover.Nothing);
        phase.Step<TrainingMatchCompletedTutorialStep>(AcademyCompleted, Cover.Clear);
        phase.Step<TrainingMatchRewardTutorialStep>(AcademyReward, Cover.Clear).level = level;
        phase.Step<VXTutorialStep>(LevelUp, Cover.Clear);
    }

    static Node Phase<T>(this Node root, bool isMinimal = false, bool isAcademy = false) where T : VXTutorialPhase, new() =>
        root.Child(typeof(T).Name).Add<T>(phase => (phase.IsNormalMatchTutorial, phase.IsTrainingTutorial) = (isMinimal, isAcademy)).Node;

    static T Step<T>(this Node phase, TutorialStepName name, Cover cover) where T : VXTutorialStep, new() => phase.Child(name.ToString()).Add<T>(step =>
    {
        step.Name = name;
        (step.HidePanel, step.HideDarkLayer) = (cover == Cover.Nothing, cover == Cover.Clear);
        step.HideHeader = step.HideFooter = true;
    });
}
