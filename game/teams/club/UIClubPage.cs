/*
 * Shows the player's team with its chat, its online members and, for a captain, the way to the
 * join requests. OnCreated wires the buttons once, OnEnabled and OnDisabled add and remove the
 * same three event handlers, and OnShowStart refreshes the parts on every opening. Because the
 * page stays active between showings, those handlers also run while it is hidden. The update
 * methods therefore read the managers afresh and keep no copy of the team.
 */
using System.Globalization;
using Gridora.Chat;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Ui;
using Status = Varnu.NotificationHub.JoinRequest.Types.Status;

namespace Gridora.Teams;

/// <summary>The page of the player's team, with its chat. It stays active while hidden, because the chat also works for other screens.</summary>
public sealed class UIClubPage : UIPage
{
    public ChatHandler chatHandler = null!;
    public UIButtonWrapper backButton = null!;
    public UIButtonWrapper clubDetails = null!;
    public UIOnlineUsersCountContainer onlineUsersContainer = null!;
    public UITeamName teamName = null!;
    public UITeamPic teamPic = null!;
    public List<UIModule> pageModules = [];

    /// <summary>Only captains see it, and the button to the join requests.</summary>
    public Node moderationSection = null!;
    public UIButtonWrapper joinRequests = null!;
    public LocalizedRichText joinRequestsCount = null!;

    public UIClubPage() => OverrideDisplayMode = DisplayMode.Canvas;

    public override BaseState MacroState => new ClubState();

    public override bool HasHeader => false;

    public override bool HasFooter => false;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    static GR_NotificationsManager? Inbox => Managers.Get<GR_NotificationsManager>();

    public override void OnBackButton() => UIWrapper.OpenLastPage();

    protected override void OnCreated()
    {
        backButton.AddListener(OnBackButton);
        clubDetails.AddListener(() => OpenDetails(false));
        joinRequests.AddListener(() => OpenDetails(true));
    }

    protected override void OnEnabled()
    {
        // Each subscription here needs its counterpart in OnDisabled, or a second enabling would
        // make the handler run twice per event.
        Teams?.OnTeamDataUpdated += OnTeamDataUpdated;
        Teams?.OnTeamChanged += OnTeamChanged;
        Inbox?.OnNotificationsUpdated += UpdateModerationSection;
    }

    protected override void OnDisabled()
    {
        Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;
        Teams?.OnTeamChanged -= OnTeamChanged;
        Inbox?.OnNotificationsUpdated -= UpdateModerationSection;
    }

    protected override void OnStarted() => chatHandler.ChatMessagesInit();

    protected override void OnShowStart()
    {
        UpdateOnlineMembers();
        UpdatePageModules();
        // OnStarted makes this call too, so it has to tolerate being repeated. It comes before
        // OnChatShow, which works on the initialised chat.
        chatHandler.ChatMessagesInit();
        chatHandler.OnChatShow();
        UpdateModerationSection();
        // Without a team, or with an empty ID, the crest and name are left as they were.
        if (Teams?.JoinedTeam is { Id.Length: > 0 } team)
            ShowTeam(team);
    }

    protected override void OnHideEnd()
    {
        chatHandler.StopChatRoutines();
        chatHandler.RemoveSeparator();
    }

    static void OpenDetails(bool startFromJoinRequests)
    {
        if (Teams?.JoinedTeam is { } team)
            UIWrapper.OpenClubInfo(team.Id, startFromJoinRequests);
    }

    void ShowTeam(TeamData team)
    {
        teamPic.Setup(new TeamPicData(team.Id));
        teamName.Setup(new TeamNameData(team.Id));
    }

    void OnTeamChanged(TeamData team)
    {
        ShowTeam(team);
        UpdatePageModules();
        UpdateOnlineMembers();
    }

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        // Updates about other teams arrive here too. Without a joined team the right side is null,
        // which equals no ID, so the update is dropped.
        if (team.Id != Teams?.JoinedTeam?.Id)
            return;
        UpdateOnlineMembers();
        UpdateModerationSection();
    }

    void UpdateOnlineMembers() => onlineUsersContainer.Initialize(Teams?.JoinedTeam?.GetAllPlayerIDs);

    void UpdatePageModules() => pageModules.ForEach(module => module.Setup(PlayerData.UserInfo));

    /// <summary>
    /// Runs on each showing, after updates of the own team and whenever the notifications change,
    /// since both the captaincy and the requests can change while the page is open.
    /// </summary>
    void UpdateModerationSection()
    {
        var isCaptain = Managers.Get<GR_TeamModerationManager>() is { PlayerIsCaptain: true };
        moderationSection.SetActive(isCaptain);
        // Only requests that are both Requested and active count. With three requested and two of
        // them active, a captain sees the button with "2", and other members see no button. A
        // missing manager gives 0, which hides it for captains too.
        var count = Inbox?.GetJoinRequestsOfType(Status.Requested).Count(request => request.IsActive) ?? 0;
        joinRequestsCount.Text = count.ToString(CultureInfo.CurrentCulture);
        joinRequests.Node.SetActive(isCaptain && count > 0);
    }
}
