/*
 * Reads the target team, notification id and apply flag from the navigation manager when shown,
 * and sets the player's current team beside the target. Confirming accepts an invitation or
 * requests a join, then blocks the button until an event answers. A failure shows its text and
 * frees the button for another try, while a sent application closes the popup. Hiding clears the
 * stored transfer.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Ui;
using Reason = Varnu.Teams.Failure.Types.Reason;

namespace Gridora.Teams;

/// <summary>
/// Confirms a move to the team that was stored with <see cref="GR_NavigationManager.SetTransferTeamData"/>. After a join it stays
/// open until the new team's leagues have arrived and the home page opens.
/// </summary>
public sealed class UIInvitePopup : UIConfirmationPopup
{
    public LocalizedRichText popupTitle = null!;
    public LocalizedRichText teamFirstWarningText = null!;
    public LocalizedRichText teamSecondWarningText = null!;
    public LocalizedRichText errorMessage = null!;
    public UITeamName homeTeamName = null!;
    public UITeamName awayTeamName = null!;
    public UITeamPic homeIcon = null!;
    public UITeamPic awayIcon = null!;
    public UILoadingPanel loadingPanel = null!;

    /// <summary>
    /// Copied when the popup is shown, and null if no transfer was stored, in which case confirming
    /// does nothing.
    /// </summary>
    TeamData? data;
    string notificationId = "";

    /// <summary>
    /// Compares ids at each read, so it turns true once the player's own team id is that of the
    /// target.
    /// </summary>
    public bool HasJoined => data?.Id == PlayerData.UserInfo.TeamId;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    static GR_NavigationManager? Navigation => Managers.Get<GR_NavigationManager>();

    /// <summary>
    /// Only a full team has a text of its own, and other reasons share the general one.
    /// </summary>
    public static string FailureTextOf(Reason reason) => reason == Reason.TeamFull ? "join_failure_error_team_full" : "join_failure_error";

    protected override void OnEnabled()
    {
        Teams?.OnPlayerTeamJoinFail += OnJoinFail;
        Teams?.OnPlayerTeamApplicationSent += Close;
        UIWrapper.OnPopupShown += OnPopupShown;
    }

    protected override void OnDisabled()
    {
        Teams?.OnPlayerTeamJoinFail -= OnJoinFail;
        Teams?.OnPlayerTeamApplicationSent -= Close;
        UIWrapper.OnPopupShown -= OnPopupShown;
    }

    protected override void OnShowStart()
    {
        data = Navigation?.GetSelectedTransferTeamInfo();
        notificationId = Navigation?.GetSelectedTransferTeamNotificationId() ?? "";
        var isApply = Navigation?.GetSelectedTransferTeamStatus() == true;
        var own = Teams?.GetTeamData(PlayerData.UserInfo.TeamId);
        popupTitle.SetLocalizationId(isApply ? "transfer_private_title" : "transfer_title");
        // The approval time matters only when applying, so a direct transfer hides this warning.
        teamFirstWarningText.Node.SetActive(isApply);
        teamFirstWarningText.GenericTextReplacement(
            DurationTexts.Translated(ConfigurationManager.Handler<GenericsReader>().GetString("transferApprovalTimer", "")));
        // A player without a team has nothing to leave, so the warning that names the current team
        // is hidden.
        teamSecondWarningText.Node.SetActive(own is not null);
        teamSecondWarningText.GenericTextReplacement(RichText.Plain(own?.Name ?? ""));
        // The target is given by id alone, unlike the player's side below.
        awayTeamName.Setup(new TeamNameData(data?.Id ?? ""));
        awayIcon.Setup(new TeamPicData(data?.Id ?? ""));
        // By value, so that this side does not change when the player has moved.
        homeTeamName.Setup(new TeamNameData("", own?.Name ?? "", "profile_no_team"));
        homeIcon.Setup(new TeamPicData("", logoSprite: own is null ? null : TeamUtils.GetCrest(own)));
        // An error or a spinner can remain from an earlier showing, so both are reset.
        errorMessage.Node.SetActive(false);
        SetPending(false);
    }

    /// <summary>
    /// Keeps a later opening from picking up this team. The data field stays, so HasJoined still
    /// gives its answer after hiding.
    /// </summary>
    protected override void OnHideStart() => Navigation?.SetTransferTeamData(null, false, "");

    protected override void OnConfirmButton()
    {
        if (data is null)
            return;
        errorMessage.Node.SetActive(false);
        SetPending(true);
        // The invitation is accepted only from the notifications state and with a notification id.
        // In any other state a stored id is ignored and an ordinary join request goes out.
        if (notificationId.Length > 0 && GameState.Is<NotificationsState>())
        {
            Teams?.SendAcceptInvite(data.Id, notificationId);
            // Told at once, without waiting for the server's answer to the acceptance.
            Managers.Get<GR_NotificationsManager>()?.OnTeamInviteAccepted(data.Id);
        }
        else
            Teams?.RequestJoinTeam(data.Id);
    }

    void OnJoinFail(Reason reason)
    {
        SetPending(false);
        errorMessage.SetLocalizationId(FailureTextOf(reason));
        errorMessage.Node.SetActive(true);
    }

    /// <summary>
    /// Button and spinner change together, so no second request can be sent from the button while
    /// one is pending.
    /// </summary>
    void SetPending(bool isPending)
    {
        confirmButton.Interactable = !isPending;
        loadingPanel.EnableLoading(isPending);
    }

    void OnPopupShown(UIPopup? popup)
    {
        // A lost connection ends the dialog in whatever state it is, and the popup does not repeat
        // a pending request.
        if (popup is UIWaitingForReconnectionPopup)
            Close();
    }

    void Close() => UIWrapper.ClosePopup(this);
}
