/*
 * Plays the whole course of making friends against the simulated server, using the interface as a
 * player would. The counter of the friends track serves as the clock: after each kind of
 * invitation the script waits until it shows the new total. Where the interface cannot tell the
 * outcome, OnServer reads or changes the server's records. Later parts rely on earlier ones, since
 * the club can invite only friends gained or loaded before.
 */
using Gridora.Core;
using Gridora.Home;
using Gridora.Login;
using Gridora.Player;
using Gridora.Social;
using Gridora.Tests.Login;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Player;

/// <summary>A guest signs in with the social network, invites friends by link and by request, sees the friends track grow, and founds a club with them.</summary>
public sealed class FriendsSession : SessionScript
{
    static GR_PlayersManager Players => Managers.Get<GR_PlayersManager>()!;

    protected override void Play(GameHost game)
    {
        game.ScrollTo("UIMainPage/List", "friends_entry_prizes");
        game.Checkpoint("entry");
        game.Click("friends_entry_prizes");
        // A guest gets this popup from the entry instead of the friends list, so the script has to
        // sign in before it can go on.
        game.WaitFor<UIGuestIncentivePopup>();
        UIWrapper.CloseAllPopups();
        AccountsSession.SignInSocial(game);
        game.Pass(1);
        UIWrapper.CloseAllPopups();

        game.Click("UIHeader/avatar");
        game.Click("friendsButton");
        game.Pass(0.5f);
        // The permission is asked for only in some states, so the alert is answered if it is there
        // and otherwise passed over.
        if (UIWrapper.CurrentPopup is UIAlertPopup)
            game.Click("UIAlertPopup/Allow");
        var popup = game.WaitFor<UIFriendsReferralPopup>();
        game.PassUntil(() => popup.friendsList.Data is { Count: > 1 });
        game.Checkpoint("friends");
        // Signing in already brings friends, so later counts are checked as differences from this
        // one.
        var known = Players.FriendsCount;
        Assert.Equal("0/1", popup.inviteBonusCountText.Text);

        game.Click("shareButton");
        game.Checkpoint("share");
        game.Click("share_send");
        game.PassUntil(() => popup.inviteBonusCountText.Text == "1/3", atMost: 20);
        game.Pass(1.2f);
        game.Checkpoint("grown");
        // One invited friend has joined, and the list holds one row more than there are friends.
        // The track went from 0 of 1 to 1 of 3, so the bar stands at a third.
        Assert.Equal((known + 2, 1 / 3f), (popup.friendsList.Data!.Count, popup.progressBar.FillValue));

        game.Click("facebookButton");
        game.Checkpoint("dialog");
        game.Click("simulated_invite_send");
        // The dialog brings four more friends, which takes the track from 1 to 5. Their replies
        // arrive spread over time, hence the long limit.
        game.PassUntil(() => popup.inviteBonusCountText.Text == "5/10", atMost: 70);
        Assert.Equal((known + 5, 5), (Players.FriendsCount, PlayerData.UserInfo.FacebookReferralRewardsConsumed));

        // A friend's status is never asked for again, so only pushes can change it.
        var (friend, online) = (Players.FriendsIds!.First(id => !Managers.Get<Gridora.Teams.TeamsManager>()!.IsYourTeammate(id)), Managers.Get<UserOnlineManager>()!);
        // The first status must be known before it can be seen to change.
        game.PassUntil(() => online.GetOnlineStatus(friend) is not null);
        var wasOnline = online.GetOnlineStatus(friend)!.IsOnline;
        // Announces the opposite of the shown status, so the check works whether the friend was
        // online or not.
        game.OnServer(world => Gridora.Server.Friends.Announce(world, world.Records.Get<Gridora.Server.Player>(friend), !wasOnline));
        game.PassUntil(() => online.GetOnlineStatus(friend)!.IsOnline != wasOnline, atMost: 1);

        // Rows of the list are found by name, while the client knows the friend by id.
        var name = game.OnServer(world => world.Records.Get<Gridora.Server.Player>(friend).Name);
        game.ScrollTo("friendsList", $"{name}/inviteButton");
        // The connection breaks while the button is held, so this press may not reach the server.
        // After reopening the list, the same friend must still be open to an invitation, and the
        // server's inbox tells whether it arrived.
        game.Hold($"{name}/inviteButton", game.CutConnection);
        game.Pass(10);
        UIWrapper.CloseAllPopups();
        game.Click("UIHeader/avatar");
        game.Click("friendsButton");
        game.ScrollTo("friendsList", $"{name}/inviteButton");
        game.Click($"{name}/inviteButton");
        game.PassUntil(() => IsInvited(game, friend), atMost: 5);

        FoundClubAndInviteAll(game, friend);
    }

    /// <summary>Whether the player has been invited to the local player's present club.</summary>
    static bool IsInvited(GameHost game, string player) => game.OnServer(world => world.Records.Get<Gridora.Server.Player>(player).Inbox.ToList())
        .Exists(entry => entry.InviteNotification?.SenderTeamId == PlayerData.UserInfo.TeamId);

    /// <summary>
    /// Founding a club changes the player's team id. The invitation sent before was for the former
    /// club and no longer counts in IsInvited, so the final check can only be met by a new one.
    /// </summary>
    static void FoundClubAndInviteAll(GameHost game, string friend)
    {
        UIWrapper.CloseAllPopups();
        game.Click("UIHeader/avatar");
        game.Click("team_change");
        game.Click("team_create");
        game.PassUntil(() => game.Shows("UITeamCreationPopup/team_step_friends"));
        game.Type("UITeamCreationPopup/newTeamNameField", "Night Owls");
        game.Click("team_next_crest");
        game.Click("team_create_confirm");
        // The button is usable only once the server has confirmed the club.
        game.PassUntil(() => game.CanClick("friends_invite_all"));
        game.Checkpoint("founded");
        game.Click("friends_invite_all");
        game.WaitFor<UIMainPage>();
        Assert.True(IsInvited(game, friend));
    }
}
