using Gridora.Core;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Shows the selected team to a player who is looking for one.</summary>
public sealed class UIClubInfoPage : UIPage
{
    public UIClubInfoContainer clubInfoContainer = null!;
    public UIButtonWrapper backButton = null!;

    public override BaseState MacroState => new ClubInfoState();

    public override bool HasHeader => false;

    public override bool HasFooter => false;

    static GR_TutorialManager? RunningTutorial => Managers.Get<GR_TutorialManager>() is { IsInProgress: true } tutorial ? tutorial : null;

    public override void OnBackButton() => UIWrapper.OpenLastPage();

    protected override void OnCreated() => backButton.AddListener(OnBackButton);

    protected override void OnEnabled() => Managers.Get<TeamsManager>()?.OnPlayerTeamJoinFail += UITeamJoinButtons.ExplainFailure;

    protected override void OnDisabled() => Managers.Get<TeamsManager>()?.OnPlayerTeamJoinFail -= UITeamJoinButtons.ExplainFailure;

    protected override void OnShowStart()
    {
        clubInfoContainer.InternalShowStart();
        RunningTutorial?.HidePanel();
    }

    protected override void OnHideStart() => RunningTutorial?.RestorePanelWithCurrentStep();
}
