/*
 * Binds one chat line to its row. Setup passes the line's content, sender, time, online state and
 * captain role to the content handler; while the row is enabled, manager events update the last
 * two, and Refresh updates the time. The sent row also follows changes of the player's own
 * nickname.
 */
using Gridora.Core;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Chat;

/// <summary>The row of a text, a captain's line, a help request or a membership notice.</summary>
public abstract class UIChatItem : UIBaseItem
{
    public UIChatItemContentHandler itemContentHandler = null!;

    ChatData? line;

    public string MessageId => line?.MessageId ?? "";

    protected string SenderId => line?.SenderId ?? "";

    static UserOnlineManager? Online => Managers.Get<UserOnlineManager>();

    public override void Setup(IListItemData item, int index)
    {
        // An item of another type leaves the row as it was.
        if (item is not ChatData data)
            return;
        line = data;
        itemContentHandler.SetContent(line);
        itemContentHandler.SetSender(SenderId);
        itemContentHandler.SetTimeStamp(line.TimeStamp);
        // A missing manager or an unknown status counts as offline.
        itemContentHandler.SetOnlineStatus(Online?.GetOnlineStatus(SenderId) is { IsOnline: true });
        ShowRole(Managers.Get<TeamsManager>()?.JoinedTeam);
    }

    /// <summary>Updates the time label.</summary>
    public void Refresh()
    {
        if (line is not null)
            itemContentHandler.SetTimeStamp(line.TimeStamp);
    }

    protected override void OnEnabled()
    {
        Managers.Get<TeamsManager>()?.OnTeamDataUpdated += OnTeamDataUpdated;
        Online?.OnUsersOnlineStatusRetrieved += OnOnlineStatusRetrieved;
    }

    protected override void OnDisabled()
    {
        Managers.Get<TeamsManager>()?.OnTeamDataUpdated -= OnTeamDataUpdated;
        Online?.OnUsersOnlineStatusRetrieved -= OnOnlineStatusRetrieved;
    }

    void OnOnlineStatusRetrieved(List<UserOnlineData> statuses)
    {
        // If a sender appears twice, the last entry counts; a sender missing from the list keeps
        // the dot as it is.
        if (statuses.FindLast(status => status.Id == SenderId) is { } found)
            itemContentHandler.SetOnlineStatus(found.IsOnline);
    }

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        if (updateCase == TeamsManager.TeamUpdateCase.ChangeRole)
            ShowRole(team);
    }

    /// <summary>
    /// Without a team the comparison is null == true, so no captain is shown.
    /// </summary>
    void ShowRole(TeamData? team) => itemContentHandler.SetActiveCaptainIcon(team?.PlayerIsCaptain(SenderId) == true);
}

public sealed class UIChatItemReceived : UIChatItem;

public sealed class UIChatItemSent : UIChatItem
{
    protected override void OnEnabled()
    {
        // The base call keeps the role and online subscriptions, which this override would
        // otherwise drop.
        base.OnEnabled();
        SubscribeUntilDisabled(() => GR_PlayerData.OnNicknameUpdateReceived += OnNicknameUpdateReceived,
            () => GR_PlayerData.OnNicknameUpdateReceived -= OnNicknameUpdateReceived);
    }

    /// <summary>The name can be changed in a popup over the chat.</summary>
    void OnNicknameUpdateReceived() => itemContentHandler.SetSender(SenderId);
}
