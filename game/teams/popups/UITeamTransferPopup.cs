/*
 * Offers the joinable teams and shows a spinner while a move is under way. Showing the popup
 * requests the friends and the teams, and the team list comes back through an event that passes it
 * to the join panel. The spinner follows events too: a join or match request starts it, while a
 * failure, a sent application or received matches stop it.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;
using Reason = Varnu.Teams.Failure.Types.Reason;

namespace Gridora.Teams;

/// <summary>Lists the teams that a member of a team can move to.</summary>
public sealed class UITeamTransferPopup : UIPopup
{
    public UITeamJoinPanel teamJoinPanel = null!;
    public UILoadingPanel joinLoadingPanel = null!;
    public Node createTeamItem = null!;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    static MatchesManager? Matches => Managers.Get<MatchesManager>();

    /// <summary>
    /// The call is ignored while the close button is missing or hidden, so the popup then stays
    /// open.
    /// </summary>
    public override void OnCloseButton()
    {
        if (closeButton is { Node.ActiveSelf: true })
            base.OnCloseButton();
    }

    public override void OnRefresh()
    {
        // OnShowStart requests the teams with an empty search text but leaves the panel's filter
        // alone, so it is cleared here first.
        teamJoinPanel.ClearSearchFilter();
        OnShowStart();
    }

    protected override void OnEnabled()
    {
        // Each call pairs a subscription with its removal. Both must name the same event and
        // handler, or the handler would stay attached after the popup is disabled.
        SubscribeUntilDisabled(() => Teams?.OnCompleteJoinableTeamsDataReceived += OnTeamsReceived, () => Teams?.OnCompleteJoinableTeamsDataReceived -= OnTeamsReceived);
        SubscribeUntilDisabled(() => Teams?.OnPlayerTeamJoinRequest += StartJoinSpinner, () => Teams?.OnPlayerTeamJoinRequest -= StartJoinSpinner);
        SubscribeUntilDisabled(() => Teams?.OnPlayerTeamJoinFail += OnJoinFail, () => Teams?.OnPlayerTeamJoinFail -= OnJoinFail);
        SubscribeUntilDisabled(() => Teams?.OnPlayerTeamApplicationSent += StopJoinSpinner, () => Teams?.OnPlayerTeamApplicationSent -= StopJoinSpinner);
        SubscribeUntilDisabled(() => Matches?.OnMatchesRequested += StartJoinSpinner, () => Matches?.OnMatchesRequested -= StartJoinSpinner);
        SubscribeUntilDisabled(() => Matches?.OnMatchesReceived += StopJoinSpinner, () => Matches?.OnMatchesReceived -= StopJoinSpinner);
        SubscribeUntilDisabled(() => Matches?.OnMatchesRequestFailed += OnMatchesRequestFailed, () => Matches?.OnMatchesRequestFailed -= OnMatchesRequestFailed);
    }

    protected override void OnShowStart()
    {
        Managers.Get<GR_PlayersManager>()?.RequestFriends();
        // The event that ends a spinner can be missed while the popup is disabled, so each showing
        // starts without one.
        StopJoinSpinner();
        // Creating a team is not offered while a tutorial runs.
        createTeamItem.SetActive(GR_TutorialManager.Running is null);
        teamJoinPanel.RequestAvailableTeams("");
    }

    protected override void OnHideStart() => teamJoinPanel.ClearSearchFilter();

    /// <summary>
    /// The player's own team is left out, as it is no target for a move.
    /// </summary>
    void OnTeamsReceived(List<TeamData> teams) => teamJoinPanel.ShowTeams(teams.Where(team => team.Id != PlayerData.UserInfo.TeamId));

    void OnJoinFail(Reason reason) => StopJoinSpinner();

    void OnMatchesRequestFailed(string reason) => StopJoinSpinner();

    void StartJoinSpinner() => joinLoadingPanel.EnableLoading(true);

    void StopJoinSpinner() => joinLoadingPanel.EnableLoading(false);
}
