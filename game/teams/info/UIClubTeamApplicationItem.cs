/*
 * Binds a join request to a list row and sends the captain's answer. Setup shows placeholders and
 * asks for the requester's data, which OnOtherUserInfoDataRetrieved fills in if it belongs to the
 * current request. An answer replaces the two buttons with an outcome text. The player event stays
 * bound from creation to destruction, so disabling the row does not lose an answer.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>A request to join the player's team, for a captain to answer.</summary>
public sealed class UIClubTeamApplicationItem : UIBaseItem
{
    const int HoursBeforeDays = 72;

    public UIPlayerPic headerProfilePic = null!;
    public LocalizedRichText playerName = null!;
    public LocalizedRichText level = null!;
    public Image flag = null!;
    public LocalizedRichText expiresIn = null!;
    public UIButtonWrapper accept = null!;
    public UIButtonWrapper reject = null!;
    public Node positiveOutcomeText = null!;
    public Node negativeOutcomeText = null!;
    public UIButtonWrapper playerTfBtn = null!;

    /// <summary>
    /// The request of the current binding. Player data that arrives late is checked against it,
    /// since the row can have been bound to another request by then.
    /// </summary>
    NotificationJoinRequestData? request;

    static GR_PlayersManager? Players => Managers.Get<GR_PlayersManager>();

    public override void Setup(IListItemData item, int index)
    {
        request = (NotificationJoinRequestData)item;
        // A request that is no longer interactable shows neither the buttons nor an outcome,
        // because null matches neither true nor false in ShowState.
        ShowState(request.IsInteractable, approved: null);
        var left = DateTimeUtils.GetFutureTimeStampWithBestApproximation(request.ExpirationDate, out var timeId, HoursBeforeDays);
        expiresIn.ShowNumber(timeId, left);
        headerProfilePic.Setup(new ProfilePicData(request.SenderId));
        playerTfBtn.Interactable = TeamData.IsRealPlayer(request.RequesterId);
        // The placeholders replace what an earlier binding left. They are set before the request
        // below, so that an answer arriving during the call is not overwritten.
        playerName.SetLocalizationId("team_column_player");
        level.GenericTextReplacement("1");
        flag.Enabled = false;
        Players?.RequestOtherPlayerInfoData(request.RequesterId);
    }

    protected override void OnCreated()
    {
        accept.AddListener(() => OnOutcomeSelected(approved: true));
        reject.AddListener(() => OnOutcomeSelected(approved: false));
        playerTfBtn.AddListener(OnUserSelected);
        Players?.OnOtherUserInfoDataRetrieved += OnOtherUserInfoDataRetrieved;
    }

    protected override void OnDestroyed() => Players?.OnOtherUserInfoDataRetrieved -= OnOtherUserInfoDataRetrieved;

    /// <summary>The server sends no response, so the outcome is shown as soon as the answer has gone out.</summary>
    void OnOutcomeSelected(bool approved)
    {
        // Without a request id or a live connection nothing is sent and the buttons stay, so the
        // captain can try again.
        if (request is not { RequestId.Length: > 0 } || Network.Tcp is not { IsConnected: true })
            return;
        Managers.Get<TeamsManager>()?.SendTeamApplicationApproval(request.RequestId, approved);
        ShowState(isOpen: false, approved);
        Managers.Get<GR_NotificationsManager>()?.OnPrivateTeamInviteManagedByUser(request.RequesterId);
    }

    /// <summary>
    /// The outcome has three states: true shows the positive text, false the negative one, and null
    /// hides both.
    /// </summary>
    void ShowState(bool isOpen, bool? approved)
    {
        accept.Node.SetActive(isOpen);
        reject.Node.SetActive(isOpen);
        positiveOutcomeText.SetActive(approved == true);
        negativeOutcomeText.SetActive(approved == false);
    }

    void OnOtherUserInfoDataRetrieved(OtherUserInfoData player)
    {
        // The event is raised for any requested player, so the id decides whether this row is
        // meant.
        if (player.Id != request?.RequesterId)
            return;
        playerName.Text = RichText.Plain(player.DisplayName);
        level.GenericTextReplacement(player.Level.ToString(CultureInfo.CurrentCulture));
        flag.ShowFlag(player.CountryCode);
    }

    void OnUserSelected() => UIWrapper.OpenProfile(request!.SenderId);
}
