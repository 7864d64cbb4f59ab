/*
 * Hosts the club info container as a full page without header or footer. Showing the page loads
 * the selected team and hides the panel of a running tutorial, and hiding the page brings that
 * panel back at its current step.
 */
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

    public override void OnBackButton() => UIWrapper.OpenLastPage();

    public override void OnRefresh() => clubInfoContainer.Reload();

    protected override void OnCreated() => backButton.AddListener(OnBackButton);

    /// <summary>
    /// The container only stops its spinner when a join fails, so the page adds the explanation for
    /// as long as it is enabled.
    /// </summary>
    protected override void OnEnabled() => Managers.Get<TeamsManager>()?.OnPlayerTeamJoinFail += UITeamJoinButtons.ExplainFailure;

    protected override void OnDisabled() => Managers.Get<TeamsManager>()?.OnPlayerTeamJoinFail -= UITeamJoinButtons.ExplainFailure;

    protected override void OnShowStart()
    {
        clubInfoContainer.InternalShowStart();
        GR_TutorialManager.Running?.HidePanel();
    }

    protected override void OnHideStart() => GR_TutorialManager.Running?.RestorePanelWithCurrentStep();
}
