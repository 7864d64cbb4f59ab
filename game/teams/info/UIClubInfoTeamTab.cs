/*
 * Requests the team when the tab is selected and builds the whole list from the answer in Refresh.
 * Later team updates and inbox changes are first compared with what is listed, and rebuild the
 * rows only on a difference. Both handlers need the tab to be selected, and both rely on
 * listedTeam, the team behind the last Refresh.
 */
using Gridora.Core;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Ui;
using Status = Varnu.NotificationHub.JoinRequest.Types.Status;

namespace Gridora.Teams;

/// <summary>Lists a team's members, then its academy, then for the team's captains the pending join requests.</summary>
public sealed class UIClubInfoTeamTab : UIClubInfoTab
{
    /// <summary>
    /// Not null whenever IsFilled is true, because Refresh sets it before Show marks the list as
    /// filled.
    /// </summary>
    TeamData? listedTeam;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    static GR_NotificationsManager? Inbox => Managers.Get<GR_NotificationsManager>();

    static GR_NavigationManager? Navigation => Managers.Get<GR_NavigationManager>();

    public void ScrollToLastInteractedPlayer()
    {
        // Rows can have gone since the index was stored: 30 with 25 rows scrolls to 24. The check
        // for rows also keeps the upper bound from falling below the lower one, which Clamp
        // rejects.
        if (Sections.clubList.Data is { Count: > 0 } rows)
            Sections.clubList.ScrollTo(Math.Clamp(Navigation?.GetClubPageIndex() ?? 0, 0, rows.Count - 1));
        // Used up here, so that the next call starts at the top unless another player was opened.
        Navigation?.SetClubPageIndex(0);
    }

    protected override void Request() => Teams?.RequestTeamData(TeamId);

    protected override void OnEnableInternal()
    {
        Teams?.OnTeamDataUpdated += OnTeamDataUpdated;
        Inbox?.OnNotificationsUpdated += OnNotificationsUpdated;
    }

    protected override void OnDisableInternal()
    {
        Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;
        Inbox?.OnNotificationsUpdated -= OnNotificationsUpdated;
    }

    /// <summary>The joined team is refreshed with every chat message, so only a change of members or captains rebuilds the list.</summary>
    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        // The first answer after a selection always builds the list, and IsFilled is tested before
        // listedTeam is read. Order counts in both comparisons, while a changed level alone
        // rebuilds nothing.
        if (IsShowing(team.Id) && !(IsFilled && team.GetAllPlayerIDs.SequenceEqual(listedTeam!.GetAllPlayerIDs) && team.Owners.SequenceEqual(listedTeam.Owners)))
            Refresh(team);
    }

    /// <summary>Follows new and withdrawn requests. One that was answered here stays with its outcome until the next rebuild.</summary>
    void OnNotificationsUpdated()
    {
        // Before the first fill there is nothing to compare with, and the coming team data brings
        // the requests along.
        if (!isSelected || !IsFilled)
            return;
        var unanswered = Sections.clubList.Data!.OfType<NotificationJoinRequestData>().Where(request => request.IsInteractable);
        if (!JoinRequests(listedTeam!).SequenceEqual(unanswered))
            Refresh(listedTeam!);
    }

    void Refresh(TeamData team)
    {
        listedTeam = team;
        var members = Sorted(TeamsManager.ConvertTeamPlayersToClubTeamPlayers(team.TeamPlayersData, areRookies: false));
        var academy = Sorted(TeamsManager.ConvertTeamPlayersToClubTeamPlayers(team.TeamRookiesData, areRookies: true));
        // A team without any players shows nothing, so on a first load the spinner stays.
        if (members.Count + academy.Count == 0)
            return;

        List<IListItemData> rows = [new ListHeaderData(), .. members];
        if (academy.Count > 0)
            rows.AddRange([new ClubTeamAcademyData(), .. academy]);
        // The index that the requests' heading gets if there are any. One list header, 20 members,
        // the academy heading and 5 rookies put it at 27.
        var requestsAt = rows.Count;
        if (JoinRequests(team) is [_, ..] requests)
            rows.AddRange([new ExtraItemAltenativeData("team_join_requests", true, default), .. requests]);

        // Worked out before Show, which sets IsFilled. Only the first fill after a selection may
        // jump to the requests, so later rebuilds do not move the list there.
        var startsAtRequests = !IsFilled && requestsAt < rows.Count && Navigation?.GetSelectedClubJoinRequestInteractionType() == true;
        Show(rows);
        if (startsAtRequests)
            Sections.clubList.ScrollTo(requestsAt);
    }

    /// <summary>
    /// Empty unless the team is the player's own and the player is a captain, which leaves out the
    /// whole section.
    /// </summary>
    static List<NotificationJoinRequestData> JoinRequests(TeamData team) =>
        team.Id == PlayerData.UserInfo.TeamId && Managers.Get<GR_TeamModerationManager>() is { PlayerIsCaptain: true }
            ? Inbox?.GetJoinRequestsOfType(Status.Requested).FindAll(request => request.IsActive) ?? []
            : [];

    static List<ClubTeamPlayerData> Sorted(List<ClubTeamPlayerData> players)
    {
        var ownId = PlayerData.UserInfo.UserId;
        // The player's own level is brought up to date before the sort, which orders by it.
        // Members of equal level keep their order.
        players.Find(player => player.Id == ownId)?.UpdateLevel(PlayerData.UserSkill.Level);
        return [.. players.OrderByDescending(player => player.Level)];
    }
}
