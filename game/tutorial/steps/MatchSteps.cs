using System.Collections;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Ui;

namespace Gridora.Tutorial;

public sealed class TeamSelectionTutorialStep : VXTutorialStep
{
    public override void OnStepEnter()
    {
        base.OnStepEnter();
        UIWrapper.OpenTeamSelectionPage();
    }
}

/// <summary>The home page opens this step's popup.</summary>
public sealed class TeamWelcomeTutorialStep : PopupTutorialStep
{
    protected override void Recover() => UIWrapper.OpenPopup<UIWelcomePopup>();
}

/// <summary>Shown only after a spin that gained yards.</summary>
public sealed class SlottingProgressionEndTutorialStep : VXTutorialStep
{
    public override void OnStepEnter()
    {
        base.OnStepEnter();
        if (Managers.Get<SlotsManager>() is not { IsTutorialProgressionSlot: true })
            GR_TutorialManager.Running?.GoToNextStep();
    }
}

/// <summary>Shown only after a spin that opened a minigame.</summary>
public sealed class SlottingMinigameEndTutorialStep : VXTutorialStep
{
    public override void OnStepEnter()
    {
        if (Managers.Get<SlotsManager>() is { IsTutorialMinigameSlot: true })
            base.OnStepEnter();
        else
            GR_TutorialManager.Running?.GoToNextStep();
    }
}

/// <summary>Opens the pending throw, for a script that does not leave this to the spin.</summary>
public sealed class ChooseAndTapMinigameTutorialStep : VXTutorialStep
{
    public override void OnStepEnter()
    {
        base.OnStepEnter();
        Managers.Get<SlotsManager>()?.TutorialStartMinigame();
    }
}

public sealed class TouchdownTutorialStep : VXTutorialStep
{
    public override void OnStepEnter()
    {
        base.OnStepEnter();
        Managers.Get<ActionsManager>()?.TutorialEndAction();
    }
}

public sealed class ActionCompletedTutorialStep : VXTutorialStep
{
    public override void OnStepEnter()
    {
        base.OnStepEnter();
        Managers.Get<MatchesManager>()?.UpdateTutorialMatchScore();
    }
}

/// <summary>Returns to the home page, which then ends this step.</summary>
public sealed class MainPageTutorialStep : VXTutorialStep
{
    public override void OnStepEnter()
    {
        base.OnStepEnter();
        StartRoutine(LeavePlayScreen());
    }

    /// <summary>Waits a frame, because the step is entered while the last popup is closing.</summary>
    static IEnumerator LeavePlayScreen()
    {
        yield return null;
        if (UIWrapper.CurrentPage is UISlotsPage)
            UIWrapper.OpenPage<UIMainPage>(closePopups: false);
    }
}

/// <summary>Only the footer's club button ends this step, even if the home page is opened again.</summary>
public sealed class OpenChatTutorialStep : VXTutorialStep;
