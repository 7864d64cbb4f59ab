/*
 * Loads the team that the navigation manager holds as selected, and shows its header, tabs and
 * action buttons. InternalShowStart fixes the team id for the container and its tabs, then Load
 * clears the old state, selects a tab and asks TeamsManager for the data. The answer comes back
 * through OnTeamDataUpdated, which drops other teams and fills in the rest. Events are bound only
 * while the component is enabled.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;
using Reason = Varnu.Teams.Failure.Types.Reason;
using Status = Varnu.Teams.JoinRequestStatusResponse.Types.Status;

namespace Gridora.Teams;

/// <summary>Shows the selected team with the action that fits the player's relation to it. Hosted by a page and by a popup.</summary>
public sealed class UIClubInfoContainer : Component
{
    public UIClubInfoTabSections tabsHandler = null!;
    public UIClubGeneralInfo generalInfo = null!;
    public UIClubPrivacyInfo privacyInfo = null!;
    public UIButtonWrapper transferButton = null!;
    public UIButtonWrapper editButton = null!;
    public UITeamJoinButtons joinButtons = null!;
    public UIBalloonComponent uiBalloon = null!;
    public UILoadingPanel loadingPanel = null!;
    public Image headerGround = null!;

    /// <summary>The host's buttons that take the header's colour.</summary>
    public List<UIButtonWrapper> headerButtons = [];

    /// <summary>
    /// Null from the start of a load until the selected team's data arrives. The join buttons get
    /// it through a callback, so they read the latest team and not the one at creation.
    /// </summary>
    TeamData? lastTeamData;
    string selectedTeamId = "";

    /// <summary>Raised after a join request was sent.</summary>
    public event Action? OnJoinButton;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    static GR_NavigationManager? Navigation => Managers.Get<GR_NavigationManager>();

    /// <summary>Not decided by the joined team, which outlasts a kick.</summary>
    bool IsOwnTeam => selectedTeamId.Length > 0 && selectedTeamId == PlayerData.UserInfo.TeamId;

    public void InternalShowStart()
    {
        // The id is kept here and in the tabs, so a later change of the navigation's selection
        // alters neither what is shown nor what Reload asks for.
        selectedTeamId = tabsHandler.TeamId = Navigation?.GetSelectedClubID() ?? "";
        Load(tab: 0);
    }

    /// <summary>Repeats the requests after a reconnection.</summary>
    public void Reload() => Load(tabsHandler.SelectedTabIndex);

    protected override void OnCreated()
    {
        transferButton.AddListener(UIWrapper.OpenPopup<UITeamTransferPopup>);
        editButton.AddListener(OnEditButton);
        joinButtons.AddListeners(() => lastTeamData!, () => uiBalloon);
        joinButtons.OnJoinRequested += () => OnJoinButton?.Invoke();
    }

    /// <summary>
    /// A join request starts the spinner, and three events can end it: a failure, a sent
    /// application or received matches.
    /// </summary>
    protected override void OnEnabled()
    {
        Teams?.OnTeamDataUpdated += OnTeamDataUpdated;
        Teams?.OnPlayerTeamJoinRequest += StartSpinner;
        Teams?.OnPlayerTeamJoinFail += OnJoinFail;
        Teams?.OnPlayerTeamApplicationSent += StopSpinner;
        // The player can be back here when a confirmed transfer is completed.
        Managers.Get<MatchesManager>()?.OnMatchesReceived += StopSpinner;
    }

    protected override void OnDisabled()
    {
        Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;
        Teams?.OnPlayerTeamJoinRequest -= StartSpinner;
        Teams?.OnPlayerTeamJoinFail -= OnJoinFail;
        Teams?.OnPlayerTeamApplicationSent -= StopSpinner;
        Managers.Get<MatchesManager>()?.OnMatchesReceived -= StopSpinner;
    }

    static void OnEditButton()
    {
        // Set before the popup opens, so that the flag is already in place when the popup is
        // shown.
        Navigation?.SetIsTeamEditFlow(true);
        UIWrapper.OpenPopup<UITeamCreationPopup>();
    }

    void Load(int tab)
    {
        // The clearing comes before the tab selection and the request, because both can ask for
        // team data, and cached data that arrives during the call would otherwise be wiped again.
        lastTeamData = null;
        joinButtons.ShowOnly(null);
        // Ownership depends on ids alone, so the header can take its colours before the team's
        // data is there.
        ShowOwnership();
        generalInfo.Setup(selectedTeamId);
        tabsHandler.SetInitialSelection(tab);
        Teams?.RequestTeamData(selectedTeamId);
    }

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        // The event is raised for other teams too, for example when a popup above the page loads
        // another one.
        if (team.Id != selectedTeamId)
            return;
        lastTeamData = team;
        // Checked again because the player's own team id can have changed since Load.
        ShowOwnership();
        SetupButtonsForOtherTeam(team);
        privacyInfo.Setup(team);
        generalInfo.UpdateTeamData(team);
    }

    void ShowOwnership()
    {
        var isOwn = IsOwnTeam;
        // The corners are read back from the sprite in place, so only the ownership side of the
        // picture changes. This needs a ClubHeader picture to be set before the first load.
        headerGround.Sprite = Parts.ClubGround(isOwn, ((ClubHeader)headerGround.Sprite!.Picture).Corners);
        headerButtons.ForEach(button => button.look!.Kind = isOwn ? ButtonKind.OnOwnClub : ButtonKind.OnOtherClub);
        transferButton.Node.SetActive(isOwn);
        editButton.Node.SetActive(isOwn && Managers.Get<GR_TeamModerationManager>() is { PlayerIsCaptain: true });
    }

    /// <summary>
    /// Shows at most one join button. An open team with a cached Refused still gets the join
    /// button, because the switch then sees null.
    /// </summary>
    void SetupButtonsForOtherTeam(TeamData team)
    {
        joinButtons.ShowOnly(null);
        // The level lock is tried last, so it is considered only for a real team with room that is
        // not the player's own. When it returns true, the method leaves the buttons as that call
        // set them.
        if (IsOwnTeam || !team.IsRealTeam || team.IsFull || joinButtons.TryShowLevelLock(team))
            return;
        // During a tutorial in the league state the buttons stay hidden, as ShowOnly(null) above
        // has left them.
        if (GR_TutorialManager.Running is not null && GameState.Is<LeagueState>())
            return;
        // A cached status outlasts the team's change from closed to open.
        joinButtons.ShowOnly((team.IsOpen ? null : team.TeamApplicationStatus?.Status) switch
        {
            null => joinButtons.joinButton,
            Status.NotApplied => joinButtons.applyButton,
            Status.Requested => joinButtons.cancelButton,
            Status.Refused or Status.NotJoinable => joinButtons.rejectedApplicationButton,
            _ => null,
        });
    }

    void OnJoinFail(Reason reason) => StopSpinner();

    void StartSpinner() => loadingPanel.EnableLoading(true);

    void StopSpinner() => loadingPanel.EnableLoading(false);
}
