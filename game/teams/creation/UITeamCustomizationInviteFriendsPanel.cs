/*
 * Loads the player's friends into a list and invites them to the new team. Opening the panel
 * requests the friends, and OnFriendsRetrieved fills the list when they arrive. Next, or an
 * invitation after which no one is left to invite, starts InviteAll, which invites the rest,
 * pauses for a second and moves on.
 */
using System.Collections;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Social;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>The last step of founding a team: inviting friends to it.</summary>
public sealed class UITeamCustomizationInviteFriendsPanel : UITeamCustomizationPanel
{
    public GenericListAdapter listAdapter = null!;

    bool isFinishing;

    public override bool IsAfterCreation => true;

    public override bool CanBeShown => Players is { FriendsCount: > 0 };

    static GR_PlayersManager? Players => Managers.Get<GR_PlayersManager>();

    /// <summary>
    /// Empty until the list has data.
    /// </summary>
    List<FriendData> Invitable => [.. (listAdapter.Data ?? Enumerable.Empty<IListItemData>()).OfType<FriendData>().Where(friend => friend.CanInvite)];

    public override void Setup() => isFinishing = false;

    public override void OnPanelEnable(bool showGenericError)
    {
        // Subscribes before the request below, so that an answer raised at once would still be
        // heard.
        SubscribeUntilDisabled(() => Players?.FriendsRetrieved += OnFriendsRetrieved, () => Players?.FriendsRetrieved -= OnFriendsRetrieved);
        SubscribeUntilDisabled(
            () => Managers.Get<TeamsManager>()?.OnFriendInvitedToTheTeam += OnFriendInvitedToTheTeam,
            () => Managers.Get<TeamsManager>()?.OnFriendInvitedToTheTeam -= OnFriendInvitedToTheTeam);
        Players?.RequestFriends();
    }

    protected override void OnNextButton()
    {
        // The button and OnFriendInvitedToTheTeam can both call this during the pause; a second
        // InviteAll would advance the popup twice.
        if (isFinishing)
            return;

        isFinishing = true;
        StartRoutine(InviteAll());
    }

    void OnFriendsRetrieved(List<OtherUserInfoData> friends)
    {
        listAdapter.Initialize(Players!.GetFriends(includeUser: false));
        listAdapter.DragEnabled = listAdapter.ScrollEnabled = true;
        panelsHandler.loadingPanel.EnableLoading(false);
    }

    void OnFriendInvitedToTheTeam()
    {
        if (Invitable.Count == 0)
            OnNextButton();
    }

    IEnumerator InviteAll()
    {
        listAdapter.DragEnabled = listAdapter.ScrollEnabled = false;
        Invitable.ForEach(UIFriendsItem.Invite);
        yield return Wait.Seconds(1);
        panelsHandler.NextPanel();
    }
}
