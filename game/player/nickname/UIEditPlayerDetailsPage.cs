/*
 * Hosts the shared nickname editor as a full page, where confirming moves the tutorial on without
 * waiting for the server's verdict on the name.
 */
using Gridora.Analytics;
using Gridora.Core;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Player;

/// <summary>Asks a new player for a nickname during the tutorial.</summary>
public sealed class UIEditPlayerDetailsPage : UIPage
{
    public UIEditPlayerDetailsContainer editPlayerDetailsContainer = null!;

    public override BaseState MacroState => new EditPlayerState();

    public override bool CanBeReturnedTo => false;

    public override bool HasHeader => false;

    public override bool HasFooter => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        editPlayerDetailsContainer.OnConfirmButtonClicked += () => GR_TutorialManager.Running?.GoToNextStep();
    }

    protected override void OnShowStart()
    {
        base.OnShowStart();
        editPlayerDetailsContainer.InternalShowStart();
        // The page can also open without a tutorial; the steps are then not reported.
        if (GR_TutorialManager.Running is null)
            return;
        GR_Analytics.Instance?.OnTutorialStepStart("Login");
        GR_Analytics.Instance?.OnTutorialStepStart("Player Profile Edit");
    }
}
