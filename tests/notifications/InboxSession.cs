/*
 * Follows inbox entries from their arrival in a running match to their collection, comparing the
 * client's badge, header and wallet with the server's match record. The clock is first moved into
 * the match and the inbox emptied on both sides, so that the badge numbers start from nothing. The
 * server is stopped near the end, after which nothing more can be collected.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Notifications;

/// <summary>Entries arrive during a match. The player collects energy, yards and a friends prize, and nothing while offline.</summary>
public sealed class InboxSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        // Lands two seconds after the start that StartOf(1) gives, because the script joins a play
        // that is already running.
        game.Skip(game.OnServer(world => TodaysMatch(world).StartOf(1).AddSeconds(2) - world.Now));
        game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Inbox.Clear());
        // Clearing the record does not go through the client, so the client asks for the list
        // again.
        Network.GetMessage<GetNotificationsListMessage>()!.Send();
        game.Click("UIFooter/play");
        Gridora.Tests.MatchPlay.SpinSession.JoinRunningPlay(game);
        game.SendToInbox("gift");
        Assert.Equal("1", game.Text("UIFooter/notifications/Badge"));
        game.Checkpoint("toast");
        game.SendToInbox("protection", "helmet", "referral", "friends", "yards");
        // Six entries have been sent by now, but just two of them count for the badge.
        Assert.Equal("2", game.Text("UIFooter/notifications/Badge"));
        Assert.Equal(1, PlayerData.UserInfo.FacebookReferralRewardsConsumed);

        game.Switchboard($"give?player={game.PlayerId}&product=xp&amount=30");
        game.PassUntil(() => game.Text("UIHeader/AmountTxt").StartsWith("30/", StringComparison.Ordinal));
        game.SendToInbox("experience");
        // The entry takes 20 experience from the 30 given above. Waiting for 30 first makes sure
        // that the loss is what changes the header.
        Assert.StartsWith("10/", game.Text("UIHeader/AmountTxt"));

        game.Click("UIFooter/notifications");
        game.WaitFor<UINotificationsPage>();
        game.Checkpoint("entries");
        var energy = PlayerData.UserWallet.Energy;
        game.Click("+10/collect_label");
        Assert.Equal(energy + 10, PlayerData.UserWallet.Energy);
        Assert.Equal("1", game.Text("UIFooter/notifications/Badge"));

        // Unlike energy, yards go into the live match and have to be confirmed in a popup.
        game.Click("+120/collect_label");
        game.WaitFor<UILiveMatchProgressionConfirmPopup>();
        game.Click("menu_confirm");
        game.PassUntil(() => UIWrapper.CurrentPopup is null && !game.Shows("collect_label"), atMost: 5);
        game.Checkpoint("collected");
        // Runners of both sides in every play are searched by the player's id, so the sum holds
        // wherever the yards were booked.
        Assert.Equal(120, game.OnServer(world => TodaysMatch(world).Plays.SelectMany(play => play.Home.Runners.Concat(play.Away.Runners))
            .Where(runner => runner.Id == game.PlayerId).Sum(runner => runner.Yards)));

        game.Pass(3);
        game.ScrollTo("listAdapter", "inbox_claim");
        // Read again, as the earlier value dates from before the gift was collected.
        energy = PlayerData.UserWallet.Energy;
        game.Click("inbox_claim");
        Assert.Equal(energy + 30, PlayerData.UserWallet.Energy);
        game.Checkpoint("claimed");

        game.SendToInbox("gift");
        game.Click("UIFooter/notifications");
        // The button is found while still connected and pressed directly after the connection is
        // seen to be down. It must stay active, so that the gift is not shown as taken.
        var button = game.Find("collect_label").Get<UIButtonWrapper>()!;
        game.StopServer();
        game.PassUntil(() => !Network.Tcp!.IsConnected);
        button.OnClickInvoke();
        Assert.True(button.Node.Active);
    }

    /// <summary>
    /// Uses the client's team id to look in the server's records, and needs a club that has a
    /// match.
    /// </summary>
    static Match TodaysMatch(Gridora.Server.World world) => world.Records.Get<Match>(world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!);
}
