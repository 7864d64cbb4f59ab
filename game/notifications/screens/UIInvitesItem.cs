/*
 * Shows an invite or a join request in one of two containers and sends the player's answer on.
 * Setup picks the container and fills in what the entry itself knows, then asks TeamsManager for
 * the team. The reply comes through OnTeamDataUpdated, which completes the row and, on a card,
 * enables the answer buttons. Joining and declining an invite go through GR_NavigationManager and
 * a popup, while declining an accepted request is done here directly.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;
using Status = Varnu.NotificationHub.JoinRequest.Types.Status;

namespace Gridora.Notifications;

/// <summary>A row of the invites tab: a card for a team that the player may join, or a line for a request or a refusal.</summary>
public sealed class UIInvitesItem : UIInboxItem
{
    const int CaptainSprite = 12;

    public Node inviteContainer = null!;
    public Image wash = null!;
    public UITeamPic inviteTeamPic = null!;
    public UITeamName inviteTeamName = null!;
    public Node facts = null!;
    public Image flag = null!;
    public LocalizedRichText division = null!;
    public LocalizedRichText inviteTeamCapacity = null!;
    public UIPlayerPic invitePlayerPic = null!;
    public LocalizedRichText inviteMainDescription = null!;
    public LocalizedRichText inviteSecondaryDescription = null!;
    public UIButtonWrapper declineButton = null!;
    public UIButtonWrapper joinButton = null!;

    public Node requestContainer = null!;
    public UIPlayerPic profilePic = null!;
    public UITeamPic teamPic = null!;
    public LocalizedRichText playerName = null!;
    public LocalizedRichText mainDescription = null!;
    public LocalizedRichText secondaryDescription = null!;
    public UIButtonWrapper viewButton = null!;

    /// <summary>
    /// Both lists are filled by the row template and must be complete before OnCreated runs, which
    /// attaches the listeners.
    /// </summary>
    public List<UIButtonWrapper> teamButtons = [];
    public List<UIButtonWrapper> playerButtons = [];

    NotificationBaseData? notificationData;
    string inviteTeamId = "";

    /// <summary>Null until the data of this row's team has arrived. Until then the row cannot be answered.</summary>
    TeamData? storedTeamData;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    string SenderName => RichText.Plain(notificationData!.SenderName);

    public override void Setup(IListItemData item, int index)
    {
        notificationData = (NotificationBaseData)item;
        // Null means an invite; another type of entry makes the casts throw. The stored team is
        // cleared along with the id, so a reused row cannot answer with the previous entry's team.
        var request = item as NotificationJoinRequestData;
        (inviteTeamId, storedTeamData) = (request?.TeamId ?? ((NotificationInviteData)item).SenderTeamId, null);
        // An accepted request leaves the player free to join, just like an invite, so it gets the
        // card with its buttons.
        var isCard = request is null or { RequestStatus: Status.Accepted };
        inviteContainer.SetActive(isCard);
        requestContainer.SetActive(!isCard);
        // The containers differ in height, so the list is told through the flag below that this
        // row's size has changed.
        Get<LayoutElement>()!.PreferredHeight = (isCard ? inviteContainer : requestContainer).Rect.Height;
        item.HasPendingSizeChanges = true;
        if (isCard)
            SetupCard();
        else
            SetupLine(request!);
        // The repeating routine waits before its first pass, so the times are filled in here.
        ShowTimes();
        // A pending request shows the applicant and not the team, so it needs no team data.
        if (request is not { RequestStatus: Status.Requested })
            Teams?.RequestTeamData(inviteTeamId);
    }

    protected override void OnCreated()
    {
        // The listeners are attached once and read the fields when clicked, so they act on
        // whichever entry the row holds by then.
        joinButton.AddListener(OnAcceptButtonClicked);
        declineButton.AddListener(OnDeclineButtonClicked);
        viewButton.AddListener(() => UIWrapper.OpenClubInfo(inviteTeamId, startFromJoinRequests: true));
        teamButtons.ForEach(button => button.AddListener(() => UIWrapper.OpenClubInfo(inviteTeamId)));
        playerButtons.ForEach(button => button.AddListener(() => OpenProfile(notificationData!.SenderId)));
        // Lasts from creation to destruction, so a reply also reaches the row while it is
        // disabled.
        Teams?.OnTeamDataUpdated += OnTeamDataUpdated;
    }

    protected override void OnDestroyed() => Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;

    protected override void ShowTimes()
    {
        // An invite counts down to its expiry. A request shows its age, written to the texts of
        // both containers, as this method does not check which one is active.
        if (notificationData is NotificationInviteData invite)
        {
            var left = DateTimeUtils.GetExpirationTimeStampWithBestApproximation(invite.ExpirationDate, out var id, showDays: true);
            inviteSecondaryDescription.ShowNumber(id, left);
            return;
        }

        inviteSecondaryDescription.ShowAge(notificationData!.DateTime);
        secondaryDescription.ShowAge(notificationData.DateTime);
    }

    void SetupCard()
    {
        inviteTeamName.Setup(new TeamNameData(inviteTeamId));
        inviteTeamPic.Setup(new TeamPicData(inviteTeamId));
        ShowSender(invitePlayerPic, notificationData!.SenderId);
        ShowTeamOnCard();
    }

    /// <summary>
    /// Runs first without the team, from SetupCard, and again when its data arrives.
    /// </summary>
    void ShowTeamOnCard()
    {
        var team = storedTeamData;
        // Both answers hand the team on, and declining an invite reads IsOpen from it, so the
        // buttons wait for the data.
        joinButton.Interactable = declineButton.Interactable = team is not null;
        wash.ShowEdgeWash(team is null ? null : TeamUtils.GetCrest(team));
        facts.SetActive(team is not null);
        if (team is not null)
        {
            flag.ShowFlag(team.Country);
            division.ShowDivision(team.Division);
            inviteTeamCapacity.Text = $"{team.MembersCount}/{team.MaxTeamSize}";
        }

        // An accepted request is no invite and therefore counts 0 senders, which selects its own
        // text. An invite from three players gets the text for several, with one name and a count
        // of 2 others.
        var senders = (notificationData as NotificationInviteData)?.SenderIds.Count ?? 0;
        inviteMainDescription.SetLocalizationId(senders switch
        {
            0 => "notification_request_accepted",
            1 => "notification_single_invite",
            2 => "notification_double_invite",
            _ => "notification_multiple_invites",
        });
        // The mark needs the team's data, so it appears only on the second run.
        var captain = team?.PlayerIsCaptain(notificationData!.SenderId) == true ? " " + RichTextUtils.GetSpriteTag(CaptainSprite) : "";
        Fill(inviteMainDescription, "@", senders - 1, SenderName + captain);
    }

    void SetupLine(NotificationJoinRequestData request)
    {
        var isPending = request.RequestStatus == Status.Requested;
        profilePic.Node.SetActive(isPending);
        teamPic.Node.SetActive(!isPending);
        viewButton.Node.SetActive(isPending);
        // Accepted never gets here, because Setup sends it to the card. What is left after
        // Requested and Refused reads as withdrawn.
        mainDescription.SetLocalizationId(request.RequestStatus switch
        {
            Status.Requested => "joinrequest_notification_requested",
            Status.Refused => "joinrequest_notification_rejected",
            _ => "joinrequest_notification_withdrawn",
        });
        mainDescription.GenericTextReplacement(SenderName);
        mainDescription.GetTMP().Color = isPending ? Palette.SecondText : Palette.Red.Lighter;
        // Stands in on a refusal until OnTeamDataUpdated replaces it with the team's name.
        playerName.Text = SenderName;
        if (!isPending)
        {
            teamPic.Setup(new TeamPicData(inviteTeamId));
            return;
        }

        ShowSender(profilePic, request.SenderId);
        // With four active pending requests the row names one sender and counts 3 others. A single
        // request, or no inbox, keeps the plain name.
        if (Inbox?.GetJoinRequestsOfType(Status.Requested).Count(other => other.IsActive) is > 1 and var pending)
        {
            playerName.SetLocalizationId("requests_team");
            Fill(playerName, "&", pending - 1, SenderName);
        }
    }

    /// <summary>The name goes in last, because it may contain the count's placeholder.</summary>
    static void Fill(LocalizedRichText text, string countPlaceholder, int count, string name)
    {
        text.ClearReplacementConfigurations();
        text.AddReplacementConfiguration(countPlaceholder, count.ToString(CultureInfo.CurrentCulture));
        text.GenericTextReplacement(name, clearReplacements: false);
    }

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        // The event concerns any team, so other teams' data is passed over.
        if (team.Id != inviteTeamId)
            return;
        storedTeamData = team;
        // A pending line has its crest switched off, so neither branch applies and the applicant's
        // name stays.
        if (inviteContainer.ActiveSelf)
            ShowTeamOnCard();
        else if (teamPic.Node.ActiveSelf)
            playerName.Text = RichText.Plain(team.Name);
    }

    void OnAcceptButtonClicked()
    {
        if (!IsConnected || inviteTeamId == PlayerData.UserInfo.TeamId)
            return;
        // Set before the popup opens, so that the data is in place by then.
        Navigation?.SetTransferTeamData(storedTeamData, isApply: false, notificationData!.Id);
        UIWrapper.OpenPopup<UIInvitePopup>();
    }

    void OnDeclineButtonClicked()
    {
        if (!IsConnected)
            return;
        // Only an accepted request can be declined here, as the line has no such button. It is
        // cancelled without confirmation, both with the team and in the inbox.
        if (notificationData is NotificationJoinRequestData request)
        {
            Teams?.RequestTeamApplicationCancel(request.RequestId);
            Inbox?.OnPrivateTeamInviteCanceled(request.RequestId);
            return;
        }

        // The team is present here, because the button stays disabled until its data has arrived.
        Navigation?.SetTransferTeamData(storedTeamData, isApply: !storedTeamData!.IsOpen, notificationData!.Id);
        UIWrapper.OpenPopup<UIRejectInviteConfirmationPopup>();
    }
}
