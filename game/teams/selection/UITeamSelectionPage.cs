using Gridora.Competitions;
using Gridora.Core;
using Gridora.Tutorial;
using Gridora.Ui;
using Reason = Varnu.Teams.Failure.Types.Reason;

namespace Gridora.Teams;

/// <summary>Where a player without a team joins or creates one. The home page replaces it once the new team's leagues have arrived.</summary>
public class UITeamSelectionPage : UIPage
{
    public UITeamJoinPanel teamJoinPanel = null!;
    public UILoadingPanel loadingPanel = null!;

    /// <summary>Right after the tutorial, only teams that admit the player at once are listed.</summary>
    bool canOnlyShowJoinableTeams;

    public override BaseState MacroState => new TeamSelectionState();

    public override bool HasFooter => false;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    static MatchesManager? Matches => Managers.Get<MatchesManager>();

    public override void OnBackButton() => Managers.Get<GR_BackButtonManager>()?.QuitGame();

    /// <summary>Called after a reconnection, in which pending requests were lost.</summary>
    public override void OnRefresh()
    {
        StopSpinner();
        teamJoinPanel.ClearSearchFilter();
        teamJoinPanel.RequestAvailableTeams("");
    }

    protected override void OnEnabled()
    {
        Teams?.OnCompleteJoinableTeamsDataReceived += OnTeamsReceived;
        Teams?.OnPlayerTeamJoinRequest += StartSpinner;
        Teams?.OnPlayerTeamJoinFail += OnJoinFail;
        Teams?.OnPlayerTeamApplicationSent += StopSpinner;
        Matches?.OnMatchesRequested += StartSpinner;
        Matches?.OnMatchesRequestFailed += OnMatchesRequestFailed;
        Managers.Get<GR_TutorialManager>()?.OnTutorialComplete += OnTutorialComplete;
    }

    protected override void OnDisabled()
    {
        Teams?.OnCompleteJoinableTeamsDataReceived -= OnTeamsReceived;
        Teams?.OnPlayerTeamJoinRequest -= StartSpinner;
        Teams?.OnPlayerTeamJoinFail -= OnJoinFail;
        Teams?.OnPlayerTeamApplicationSent -= StopSpinner;
        Matches?.OnMatchesRequested -= StartSpinner;
        Matches?.OnMatchesRequestFailed -= OnMatchesRequestFailed;
        Managers.Get<GR_TutorialManager>()?.OnTutorialComplete -= OnTutorialComplete;
    }

    protected override void OnShowStart() => teamJoinPanel.RequestAvailableTeams("");

    protected override void OnHideStart()
    {
        canOnlyShowJoinableTeams = false;
        teamJoinPanel.ClearSearchFilter();
    }

    protected virtual void OnTeamsReceived(List<TeamData> teams) =>
        teamJoinPanel.ShowTeams(teams.Where(team => !canOnlyShowJoinableTeams || team is { IsOpen: true, IsLevelLocked: false }));

    void OnJoinFail(Reason reason)
    {
        StopSpinner();
        UITeamJoinButtons.ExplainFailure(reason);
    }

    void OnMatchesRequestFailed(string reason) => StopSpinner();

    void OnTutorialComplete() => canOnlyShowJoinableTeams = true;

    void StartSpinner() => loadingPanel.EnableLoading(true);

    void StopSpinner() => loadingPanel.EnableLoading(false);
}
