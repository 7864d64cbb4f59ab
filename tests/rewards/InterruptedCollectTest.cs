/*
 * Plays the collecting of rewards in a complete game whose server can be stopped, cut off or told
 * to stay silent at the critical moment. Each test brings a reward on screen, disturbs the press
 * or the reply, lets time pass for a reconnection, and compares what the server has booked with
 * what the client shows. A payment that is lost shows as a missing amount, one that is repeated as
 * a doubled amount. GameHost supplies both sides, and OnServer reads or changes the server's
 * records.
 */
using Gridora.Core;
using Gridora.Home;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.SeasonPass;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Rewards;

[Collection("host")]
public sealed class InterruptedCollectTest
{
    [Fact]
    public void The_oldest_of_too_many_rewards_is_paid_and_no_longer_offered()
    {
        using var game = new GameHost();
        var rewards = Managers.Get<RewardsManager>()!;
        var gold = PlayerData.UserWallet.HardCurrency;
        // Thirty-one rewards are too many to keep. Nothing is collected here, yet the wallet must
        // have grown by 10 gold afterwards, and the client must list the same ids in the same
        // order as the server.
        for (var i = 0; i < 31; i++)
            game.Switchboard($"reward?player={game.PlayerId}&kind=cup");
        game.Pass(3);
        Assert.Equal(
            game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Rewards.ConvertAll(reward => reward.Id)),
            rewards.CupRewardList.Select(reward => reward.RewardId));
        Assert.Equal((gold + 10, $"{gold + 10}"), (PlayerData.UserWallet.HardCurrency, game.Text("UIHeader/gold")));
    }

    [Theory]
    [InlineData("escape"), InlineData("connection")]
    public void A_won_match_is_paid_once_with_its_season_points(string interruption)
    {
        using var game = new GameHost();
        Gridora.Server.Player Account(World world) => world.Records.Get<Gridora.Server.Player>(game.PlayerId);
        var id = game.OnServer(world => world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!);
        // Stops eight seconds before the end, so that the score can still be set and the match
        // then finishes while the client watches.
        game.Skip(game.OnServer(world => world.Records.Get<Match>(id).End - world.Now) - TimeSpan.FromSeconds(8));
        game.OnServer(world =>
        {
            // The player's club may be at home or away, so the 99 to 0 goes to whichever side
            // makes it the winner.
            var match = Matches.Read(world, id)!;
            (match.HomeScore, match.AwayScore) = match.Fixture.Home == Account(world).ClubId ? (99u, 0u) : (0u, 99u);
        });
        game.Click("UIMainPage/live/button");
        var popup = game.WaitFor<UIMatchRewardPopup>();

        if (interruption == "escape")
        {
            // Within one frame, so that the reply comes too late.
            popup.Signal_OnCollectButton();
            popup.OnBackButton();
        }
        else
        {
            // The press gets no answer and the server then goes away for a second, so the client
            // has to settle the reward after it has reconnected.
            game.Switchboard("next-collect?answer=ignore");
            game.Click("UIMatchRewardPopup/collect_label");
            game.StopServer();
            game.Pass(1);
            game.StartServer();
            game.Pass(15);
        }

        // Waits until the home page has finished its own animation, because a row that is about to
        // leave could still show its collect button.
        game.PassUntil(() => UIWrapper.CurrentPopup is null && UIWrapper.CurrentPage is UIMainPage { IsAnimating: false }, 10);
        game.Pass(2);
        Assert.False(game.Shows("collect_label"));
        Assert.Equal($"{PlayerData.UserWallet.Energy}/50", game.Text("UIHeader/energy"));
        // The win is worth 40 season points. A second payment would give 80 on the server, and a
        // client that counted for itself would differ from it.
        Assert.Equal((40, 40), (game.OnServer(world => PassProgress.Of(world, Account(world)).Points), GR_SeasonManager.Get()!.ActualProgressionData.Points));
    }

    [Fact]
    public void A_match_that_is_paid_during_a_change_of_clubs_leaves_no_row()
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        var id = game.OnServer(world => world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!);
        game.Skip(game.OnServer(world => world.Records.Get<Match>(id).End - world.Now) - TimeSpan.FromSeconds(8));
        game.Click("UIFooter/play");
        game.WaitFor<UIMatchRewardPopup>();
        // Until the reward has also been fetched.
        game.PassUntil(() => Managers.Get<RewardsManager>()!.GetUncollectedMatch(id) is not null);
        var captain = game.ConnectOtherPlayer();
        // The reward belongs to a match of the old club. Joining the captain's team replaces the
        // player's club while the popup is still open.
        Managers.Get<Gridora.Teams.TeamsManager>()!.RequestJoinTeam(captain.Record.Profile.Fields["team_id"].StringValue);
        game.Pass(2);
        game.Click("UIMatchRewardPopup/collect_label");
        var home = game.WaitFor<UIMainPage>();
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
        // The row is looked for in the list's data, so a row that is merely scrolled out of sight
        // would be found too.
        Assert.DoesNotContain(id, home.osa.Data!.OfType<Gridora.Competitions.MatchData>().Select(match => match.Id));
    }

    /// <summary>The player presses just after the connection has dropped, or just before, so that only the reply is lost.</summary>
    [Theory]
    [InlineData("daily", 10, true), InlineData("daily", 10, false)]
    [InlineData("live", 40, true), InlineData("live", 40, false)]
    [InlineData("gift", 0, true), InlineData("gift", 0, false)]
    public void What_is_pressed_while_the_connection_breaks_is_carried_out_once(string kind, int paidEnergy, bool isRequestLost)
    {
        using var game = new GameHost(new() { LiveReward = kind == "live" });
        var button = "collect_label";
        if (kind == "daily")
            DailyRewardsSession.RestartIntoCalendar(game);
        else if (kind == "live")
        {
            game.WaitFor<UILiveRewardPopup>(800);
            button = "UILiveRewardPopup/collect_label";
        }
        else
        {
            // The gift case needs a running match: one second after its start the player can join
            // a play and spin for the gift cards.
            game.Skip(game.OnServer(world => world.Records.Get<Match>(world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!).Start.AddSeconds(1) - world.Now));
            game.Click("UIFooter/play");
            MatchPlay.SpinSession.JoinRunningPlay(game);
            game.Switchboard("spin?outcome=gift_triple");
            game.Click("AttackButton");
            game.WaitFor<Gridora.MatchPlay.UIMinigamePage>();
            button = "Gifting/Card[1]";
        }

        (int Energy, bool HasGift) Held() => game.OnServer(world =>
            ((int)world.Records.Get<Gridora.Server.Player>(game.PlayerId).Goods[Products.Energy], world.Records.Find<GiftOffer>(game.PlayerId) is not null));
        // Read after the setup, because the spin that leads to the gift costs energy itself. The
        // gift case expects no energy from the press, but its offer must be gone from the server.
        var energy = Held().Energy;
        if (isRequestLost)
        {
            game.DropConnection();
            game.Click(button);
        }
        else
        {
            // Here the request gets through and its reply is dropped. If the client asks again,
            // the daily reward must still add 10 energy and not 20.
            game.BeforeReplies(() => game.Click(button));
            game.DropConnection(losesReplies: true);
        }

        // The \"or\" belongs to the type pattern, so the popup has to be closed on either page.
        // The gift case ends on the slots page, the others at home.
        game.PassUntil(() => UIWrapper.CurrentPopup is null && UIWrapper.CurrentPage is UIMainPage or Gridora.MatchPlay.UISlotsPage);
        game.Pass(3);
        Assert.Equal((energy + paidEnergy, false), Held());
        Assert.Equal($"{Held().Energy}/50", game.Text("UIHeader/energy"));
    }

    [Fact]
    public void A_live_reward_that_is_paid_behind_another_popup_is_not_offered_again()
    {
        using var game = new GameHost(new() { LiveReward = true });
        game.WaitFor<UILiveRewardPopup>(800);
        // With the server down, the press stays unanswered. The notice sent after the restart then
        // covers the reward popup while the payment is settled.
        game.StopServer();
        game.Click("UILiveRewardPopup/collect_label");
        game.Pass(8);
        game.StartServer();
        game.Switchboard("message?title=Notice&message=Hello");
        game.WaitFor<Gridora.Services.UIGenericMessagePopup>();
        game.Pass(1);
        game.PressEscape();
        game.Pass(2);
        Assert.Null(UIWrapper.CurrentPopup);
        // The 40 of the live reward comes on top of 50. The amount may exceed the 50 behind the
        // slash, and 130 would mean a second payment.
        Assert.Equal("90/50", game.Text("UIHeader/energy"));
    }
}
