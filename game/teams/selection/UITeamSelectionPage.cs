/*
 * Links the join panel to the team, match and tutorial managers while the page is enabled. Showing
 * or refreshing the page requests teams with an empty filter, and the answer arrives through
 * OnTeamsReceived, which passes it to the panel. The spinner starts with a join request and again
 * with a request for matches. It stops when either fails, when an application has been sent, or on
 * a refresh.
 */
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
        // A lost request raises none of the events that would stop the spinner.
        StopSpinner();
        teamJoinPanel.ClearSearchFilter();
        teamJoinPanel.RequestAvailableTeams("");
    }

    protected override void OnEnabled()
    {
        var tutorial = Managers.Get<GR_TutorialManager>();
        SubscribeUntilDisabled(() => Teams?.OnCompleteJoinableTeamsDataReceived += OnTeamsReceived, () => Teams?.OnCompleteJoinableTeamsDataReceived -= OnTeamsReceived);
        SubscribeUntilDisabled(() => Teams?.OnPlayerTeamJoinRequest += StartSpinner, () => Teams?.OnPlayerTeamJoinRequest -= StartSpinner);
        SubscribeUntilDisabled(() => Teams?.OnPlayerTeamJoinFail += OnJoinFail, () => Teams?.OnPlayerTeamJoinFail -= OnJoinFail);
        SubscribeUntilDisabled(() => Teams?.OnPlayerTeamApplicationSent += StopSpinner, () => Teams?.OnPlayerTeamApplicationSent -= StopSpinner);
        SubscribeUntilDisabled(() => Matches?.OnMatchesRequested += StartSpinner, () => Matches?.OnMatchesRequested -= StartSpinner);
        SubscribeUntilDisabled(() => Matches?.OnMatchesRequestFailed += OnMatchesRequestFailed, () => Matches?.OnMatchesRequestFailed -= OnMatchesRequestFailed);
        SubscribeUntilDisabled(() => tutorial?.OnTutorialComplete += OnTutorialComplete, () => tutorial?.OnTutorialComplete -= OnTutorialComplete);
    }

    protected override void OnShowStart() => teamJoinPanel.RequestAvailableTeams("");

    protected override void OnHideStart()
    {
        // The restriction lasts for one visit; the next one lists closed and level-locked teams
        // again.
        canOnlyShowJoinableTeams = false;
        teamJoinPanel.ClearSearchFilter();
    }

    /// <summary>
    /// This filter must run before the panel's limit. With a limit of 10, ten closed teams at the
    /// front would otherwise use up all the places and push out the teams that can be joined.
    /// </summary>
    protected virtual void OnTeamsReceived(List<TeamData> teams) =>
        teamJoinPanel.ShowTeams(teams.Where(team => !canOnlyShowJoinableTeams || team is { IsOpen: true, IsLevelLocked: false }));

    void OnJoinFail(Reason reason)
    {
        StopSpinner();
        UITeamJoinButtons.ExplainFailure(reason);
    }

    void OnMatchesRequestFailed(string reason) => StopSpinner();

    /// <summary>
    /// Takes effect with the next list received; the rows already shown stay.
    /// </summary>
    void OnTutorialComplete() => canOnlyShowJoinableTeams = true;

    /// <summary>
    /// Join and match requests share one spinner without a count, so a single stop ends it for
    /// both.
    /// </summary>
    void StartSpinner() => loadingPanel.EnableLoading(true);

    void StopSpinner() => loadingPanel.EnableLoading(false);
}
