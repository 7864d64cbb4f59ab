/*
 * Tests friends, referrals and online status in a complete game with its simulated server. Some
 * tests feed the client fake messages, others connect further players or click through the
 * interface, and OnServer compares what the client shows with the server's own state. Time moves
 * only when a test passes or skips it, so whatever a server reply triggers needs a Pass or
 * PassUntil before it is checked.
 */
using System.Text;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Notifications;
using Gridora.Platform;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Shop;
using Gridora.Social;
using Gridora.Teams;
using Gridora.Tests.Login;
using Gridora.Tests.MatchPlay;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Player;

/// <summary>
/// The managers are reached through static members, so tests with a host must not run side by side;
/// xUnit runs those of one collection in turn.
/// </summary>
[Collection("host")]
public sealed class FriendsTest
{
    static GR_PlayersManager Players => Managers.Get<GR_PlayersManager>()!;

    [Fact]
    public void Friends_are_reported_once_complete_sorted_by_level_and_yards_and_outlast_other_cached_players()
    {
        using var game = new GameHost();
        var reports = 0;
        Players.FriendsRetrieved += _ => reports++;
        // The repeated id is dropped. Until records arrive there is nothing to sort by, and the
        // ids come out in reverse order.
        FakeFriends.SendList("A", "B", "B", "C");
        Assert.Equal(["C", "B", "A"], Players.FriendsIds!);

        // Two of three records are not enough for a report; the one for C completes the list.
        FakeFriends.SendRecord("A", level: 30, yards: 100);
        FakeFriends.SendRecord("B", level: 12, yards: 900);
        Assert.Equal(0, reports);
        FakeFriends.SendRecord("C", level: 30, yards: 500);
        // Records of 120 strangers crowd the cache of players, in which the friends must survive.
        for (var i = 0; i < 120; i++)
            FakeFriends.SendRecord($"stranger {i}");

        Assert.Equal(1, reports);
        // C and A share level 30, so yards decide, 500 before 100. B follows with level 12, and
        // the player's own row comes last.
        Assert.Equal(["C", "A", "B", game.PlayerId], Players.GetFriends(includeUser: true).Select(row => row.Id));
    }

    [Fact]
    public void A_referral_counts_once_and_only_for_a_new_player_with_a_real_invitation()
    {
        using var game = new GameHost();
        // An invitation link carries the inviter's id as Base64 of its UTF-8 bytes.
        static FromClient Link(string id) => new() { GenericReferrer = new() { Token = Convert.ToBase64String(Encoding.UTF8.GetBytes(id)) } };
        // Sends a report as another player and returns the local player's points, after a short
        // pass in which the server's answer can arrive.
        uint PointsAfter(OtherPlayer sender, FromClient report)
        {
            sender.Send(report);
            game.Pass(0.1f);
            return Managers.Get<FriendsTrackManager>()!.FriendsTrackPoints;
        }

        var (newcomer, veteran) = (game.ConnectOtherPlayer(), game.ConnectOtherPlayer());
        // Level 2 is enough for the server to no longer take this player for a new one.
        game.OnServer(world => world.Records.Get<Gridora.Server.Player>(veteran.Record.Id).Level = 2);
        // No points come from a player who is not new, an unreadable token, a social invitation
        // that was never sent, or a player's own link. The newcomer's valid link then gives one
        // point, and its repetition none. The failed tries come first, which shows that they do
        // not use up the newcomer's only referral.
        Assert.Equal(0u, PointsAfter(veteran, Link(game.PlayerId)));
        Assert.Equal(0u, PointsAfter(newcomer, new() { GenericReferrer = new() { Token = "not base 64!" } }));
        Assert.Equal(0u, PointsAfter(newcomer, new() { FacebookReferralInviteList = new() { IdList = { game.PlayerId } } }));
        Assert.Equal(0u, PointsAfter(newcomer, Link(newcomer.Record.Id)));
        Assert.Equal(1u, PointsAfter(newcomer, Link(game.PlayerId)));
        Assert.Equal(1u, PointsAfter(newcomer, Link(game.PlayerId)));

        var id = game.PlayerId;
        Assert.Equal(1, game.OnServer(world => world.Records.Get<FriendsState>(id).RewardedReferrals));
        // The single referral leaves two entries in the inbox: one for the friend who came and one
        // for the first rank reached on the track.
        var entries = UINotificationsTab.GetCurrentTabNotifications();
        Assert.Equal(newcomer.Record.Id, entries.OfType<NotificationFacebookReferralBonusData>().Single().SenderId);
        Assert.Equal(1u, entries.OfType<NotificationFriendsReferralBundleData>().Single().Rank);
    }

    [Fact]
    public void Only_a_signed_in_player_can_send_an_invitation_link_and_only_their_own()
    {
        using var game = new GameHost();
        var other = game.ConnectOtherPlayer().Record.Id;
        // Opens a link that carries the given id, or none at all for null, and waits for the
        // callback that says whether it was followed.
        bool Follow(string? id)
        {
            bool? wasFollowed = null;
            var query = id is null ? "" : "?label=" + Convert.ToBase64String(Encoding.UTF8.GetBytes(id));
            SimulatedContacts.Follow("https://gridora.example/" + query, result => wasFollowed = result);
            game.PassUntil(() => wasFollowed is not null);
            return wasFollowed!.Value;
        }

        Assert.False(Follow(game.PlayerId));
        AccountsSession.SignInSocial(game);
        // The calls run from left to right after the sign-in: another player's link is refused,
        // the own one is accepted, and so is one without an id.
        Assert.Equal((false, true, true), (Follow(other), Follow(game.PlayerId), Follow(null)));
        // The invited contact answers only after a while, which is skipped here.
        game.Skip(TimeSpan.FromSeconds(15));
        game.PassUntil(() => Managers.Get<FriendsTrackManager>()!.FriendsTrackPoints > 0);
        Assert.Equal(1u, Managers.Get<FriendsTrackManager>()!.FriendsTrackPoints);
    }

    [Fact]
    public void The_status_of_bot_friends_follows_their_shifts_without_being_requested_again()
    {
        using var game = new GameHost();
        AccountsSession.SignInSocial(game);
        var online = Managers.Get<UserOnlineManager>()!;
        var friends = Players.FriendsIds!.Where(id => !Managers.Get<TeamsManager>()!.IsYourTeammate(id)).ToList();
        // Null stands for a status not yet received, so the wait below ends once each friend has
        // one.
        List<bool?> Shown() => friends.ConvertAll(id => online.GetOnlineStatus(id)?.IsOnline);
        List<bool?> Actual() => game.OnServer(world => friends.ConvertAll(id => (bool?)Presence.IsOnline(world, world.Records.Get<Gridora.Server.Player>(id))));
        game.PassUntil(() => !Shown().Contains(null));

        var before = Shown();
        // Moves on in steps of five minutes, at most 100 in all, until a bot's shift has begun or
        // ended on the server.
        for (var shifts = 0; shifts < 20 && Actual().SequenceEqual(before); shifts++)
            game.Skip(TimeSpan.FromMinutes(5));
        game.Pass(1);
        // Makes sure that something changed at all; otherwise the comparison below would pass
        // without a single push.
        Assert.NotEqual(before, Actual());
        Assert.Equal(Actual(), Shown());
    }

    [Fact]
    public void Out_of_energy_a_social_player_is_asked_to_invite_friends_once_per_visit_and_twice_a_day()
    {
        using var game = new GameHost();
        AccountsSession.SignInSocial(game);
        // Empties the energy on the server, so that an attack cannot be paid for and opens a popup
        // of the expected type, which is then closed.
        void Attack<T>() where T : UIPopup
        {
            game.Switchboard($"give?player={game.PlayerId}&product=energy&amount=-1000");
            game.Hold("AttackButton", 0.7f);
            game.WaitFor<T>(atMost: 5);
            game.PressEscape();
        }

        var next = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true)[0];
        // Goes to one second after the start of the next match, so that there is a running play to
        // join.
        game.Skip(next.Schedule.StartDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        for (var visit = 0; visit < 3; visit++)
        {
            game.Click("UIFooter/play");
            // Later visits return to the play that was joined.
            if (visit == 0)
                SpinSession.JoinRunningPlay(game);
            game.WaitFor<UISlotsPage>();
            // The first two visits show the invitation before the shop, once each. On the third
            // the day's two invitations are used up, and the first attack leads straight to the
            // shop.
            if (visit < 2)
                Attack<UIFriendsReferralPopup>();
            Attack<UIShopPopup>();
            UIWrapper.OpenPage<UIMainPage>();
        }
    }

    [Fact]
    public void Outside_the_tracks_test_group_the_plain_friends_popup_opens_once_the_permission_is_granted()
    {
        using var game = new GameHost();
        // The group is set before the sign-in, so that the account already has it when the friends
        // button is used.
        game.Switchboard($"ab-group?player={game.PlayerId}&test=friends_track_enabled&group=b");
        AccountsSession.SignInSocial(game);
        game.Click("UIHeader/avatar");
        game.Click("friendsButton");
        game.WaitFor<UIAlertPopup>();
        // Leaving the alert grants nothing: the player stays on the profile, and the next click
        // asks again.
        game.PressEscape();
        game.Pass(1);
        Assert.IsType<UIProfilePopup>(UIWrapper.CurrentPopup);

        game.Click("friendsButton");
        game.Click("UIAlertPopup/Allow");
        var popup = game.WaitFor<UISocialPopup>();
        game.PassUntil(() => popup.friendsList.Data is { Count: > 1 });
        // The simulated device lacks the messenger, so the button leads to a hint to install it.
        game.Click("whatsappButton");
        game.PassUntil(() => game.Shows("friends_invite_whatsapp_install"), atMost: 2);
    }
}
