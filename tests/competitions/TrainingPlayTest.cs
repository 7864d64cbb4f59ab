/*
 * Plays trainings against a running server and checks scores, rewards and popups around spins,
 * lost connections and closing stadiums. Join prepares the server's records and opens the play
 * page; SpinSession.Spin then plays a named outcome, and Skip moves the clock to a closing time.
 * GetAllTierCloseDates gives the timetable: the lowest stadium closes at its first entry, and the
 * next training takes over after the last. Client state is read through Trainings and the page,
 * server state through OnServer.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Rewards;
using Gridora.SeasonPass;
using Gridora.Server;
using Gridora.Tests.MatchPlay;
using Gridora.Tests.Session;
using Gridora.Ui;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.Competitions;

[Collection("host")]
public sealed class TrainingPlayTest : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so the tests do not share a host,
    /// and Dispose ends it after each one.
    /// </summary>
    readonly GameHost game = new(new() { PaintsEveryFrame = false });

    static TrainingManager Trainings => Managers.Get<TrainingManager>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Experience_cards_show_their_amount_and_then_its_multiple()
    {
        var page = Join();
        SpinSession.Spin(game, page, "xp_pair");
        game.PassUntil(() => page.slotReward.IsShown);
        Assert.Equal("12", page.slotReward.firstText.Text);
        // The label has to show the plain 12 first and then change to 24, twice the amount, within
        // the limit.
        game.PassUntil(() => page.slotReward.firstText.Text == "24", atMost: 1);
    }

    [Fact]
    public void Passed_stadiums_pay_season_points_once()
    {
        // About fifteen rivals are out of reach at 500 yards and the others stand at 0. The 20
        // yards of the triple therefore lift the player to around place 16, past stadiums 1 and 2,
        // which the popup must name together.
        var page = Join(rivalYards: place => place <= 15 ? 500u : 0, bestTier: 1);
        var points = GR_SeasonManager.Get()!.ActualProgressionData.Points;
        SpinSession.Spin(game, page, "yards_triple");
        var popup = game.WaitFor<UITrainingSeasonPassRewardPopup>();
        var amount = popup.passPoints.Amount;
        Assert.Contains("1, 2", popup.message.Text);
        game.Click("UITrainingSeasonPassRewardPopup/collect_label");
        game.PassUntil(() => UIWrapper.CurrentPopup is null);

        Assert.Equal((long)points + amount, (long)GR_SeasonManager.Get()!.ActualProgressionData.Points);
        // No training reward may remain on the server after collecting, or the same points could
        // be paid again.
        Assert.Equal(0, game.OnServer(world => world.Records.Get<ServerPlayer>(game.PlayerId).Rewards.Count(reward => reward.Training != null)));
        SpinSession.Spin(game, page, "yards_single");
        game.Pass(6);
        // The single adds 2 yards to the 20 from before. The player is still in a stadium that has
        // been paid for, so no popup may open.
        Assert.Equal((null, 22u), (UIWrapper.CurrentPopup, page.training.scrimmage.ownPin.CurrentContent.Score));
    }

    [Fact]
    public void A_blocked_throw_does_not_repeat_the_yards_of_the_spin_before_it()
    {
        var page = Join();
        SpinSession.Spin(game, page, "yards_triple");
        SpinSession.Throw(game, page, scores: false);
        game.Pass(4);
        // The triple gave 20 yards and the blocked throw none. If the earlier yards were added
        // again, the pin would show 40 while the score stayed at 20.
        Assert.Equal(Trainings.GetUserData()!.Score, page.training.scrimmage.ownPin.CurrentContent.Score);
    }

    [Fact]
    public void The_play_button_opens_the_training_that_followed_the_one_left()
    {
        var next = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true)[1];
        Managers.Get<MatchSubscriptionManager>()!.SubscribeToMatch(next.Id);
        game.Pass(0.1f);
        Join();
        game.PressEscape();
        game.WaitFor<UIMainPage>();
        // The id must be kept before the clock moves, because GetTraining returns the following
        // training afterwards.
        var left = Trainings.GetTraining()!.Id;
        game.Skip(Trainings.GetAllTierCloseDates[^1].AddSeconds(5) - DateTimeUtils.GetCurrentTime());
        // Checking for a live training is not enough: the id must differ too, so that the spin
        // below counts in the new training and its score of 6 starts from zero.
        game.PassUntil(() => Trainings.GetTraining() is { IsLive: true } training && training.Id != left);
        UIWrapper.CloseAllPopups();

        game.Click("UIFooter/play");
        SpinSession.Spin(game, game.WaitFor<UISlotsPage>(), "yards_pair");
        game.PassUntil(() => Trainings.GetUserData()!.Score == 6, atMost: 5);
    }

    [Fact]
    public void A_reward_stays_on_the_home_page_when_the_next_training_replaces_its_own()
    {
        // Rivals at 5000 yards make sure that the first closing knocks the player out, and the 6
        // yards of the pair earn a reward to collect.
        var page = Join(rivalYards: _ => 5000);
        SpinSession.Spin(game, page, "yards_pair");
        // The spin has to finish before the page is left, so that its yards are counted and the
        // back key is not pressed in the middle of the flow.
        game.PassUntil(() => !page.IsSlotsFlowActive);
        game.PressEscape();
        game.WaitFor<UIMainPage>();
        var left = Trainings.GetTraining()!.Id;
        game.Skip(Trainings.GetAllTierCloseDates[0].AddSeconds(5) - DateTimeUtils.GetCurrentTime());
        Assert.True(game.CanClick("training_completed/collect_label"));
        game.Skip(Trainings.GetAllTierCloseDates[^1].AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        // The new id proves that the next training has replaced the old one, so the reward checked
        // below belongs to a training that is no longer the current one.
        Assert.NotEqual(left, Trainings.GetTraining()!.Id);
        // Click alone would wait until the rewards are fetched again.
        Assert.True(game.CanClick("training_completed/collect_label"));
        game.Click("training_completed/collect_label");
        game.Click("UITrainingRewardPopup/collect_label");
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
        Assert.False(game.Shows("training_completed"));
    }

    [Fact]
    public void An_open_ranking_follows_the_players_into_the_next_training()
    {
        Join();
        // The first list is lost with the connection.
        game.Latency = () => 1;
        game.Click("training_ranks");
        game.DropConnection(losesReplies: true);
        game.Latency = null;
        var ranking = game.WaitFor<UITrainingRankPopup>();
        // Full opacity means that the list is visible although its first reply was lost, so the
        // popup must have obtained another one.
        game.PassUntil(() => ranking.listGroup.Alpha == 1);
        game.Skip(Trainings.GetAllTierCloseDates[^1].AddSeconds(90) - DateTimeUtils.GetCurrentTime());
        game.PassUntil(() => Trainings.GetTraining() is { IsLive: true });
        // Compares id and score in order. OfType drops the stadium headings, which the ranked
        // users do not contain.
        game.PassUntil(() => Trainings.GetRankedUsers().Select(user => (user.Id, user.Score)).SequenceEqual(
            ranking.listAdapter.Data!.OfType<TrainingRankLeaderboardData>().Select(row => (row.PlayerInfo.Id, row.PlayerInfo.Score))));
    }

    [Fact]
    public void Spins_count_again_after_the_server_restarted()
    {
        var page = Join();
        game.StopServer();
        game.Pass(1);
        game.StartServer();
        game.PassUntil(() => game.CanClick("AttackButton") && Gridora.Connection.Network.Tcp!.IsConnected);
        game.Pass(2);
        SpinSession.Spin(game, page, "yards_pair");
        // Exactly 6 shows that the spin after the restart was counted, and counted once.
        game.PassUntil(() => page.training.scrimmage.ownPin.CurrentContent.Score == 6, atMost: 8);
    }

    /// <summary>Without yards there is no reward, so the player stays and plays in the next training.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_who_was_knocked_out_while_minimised_can_go_on(bool hasYards)
    {
        // Every rival is far ahead, so the player drops out at the first closing with or without
        // the 6 yards. The yards decide only whether there is a reward.
        var page = Join(rivalYards: _ => 5000);
        if (hasYards)
            SpinSession.Spin(game, page, "yards_pair");
        game.PassUntil(() => !page.IsSlotsFlowActive);
        game.Minimise();
        game.Skip(Trainings.GetAllTierCloseDates[0].AddSeconds(5) - DateTimeUtils.GetCurrentTime());
        game.Resume();
        if (hasYards)
        {
            game.WaitFor<UITrainingRewardPopup>(atMost: 20);
            Assert.IsType<UIMainPage>(UIWrapper.CurrentPage);
            return;
        }

        // Waits for the gap in which the next training is announced but has not begun. The page
        // from Join is used again below, so the player must still be on it.
        game.PassUntil(() => Trainings.GetTraining() is { IsOpen: true, IsStarted: false } && UIWrapper.CurrentPopup is null, atMost: 20);
        game.Skip(Trainings.GetTraining()!.StartDate.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        SpinSession.Spin(game, page, "yards_pair");
        game.PassUntil(() => Trainings.GetUserData()!.Score == 6, atMost: 5);
    }

    [Fact]
    public void A_minigame_that_the_end_of_the_training_prevented_does_not_open_in_a_match()
    {
        var page = Join(rivalYards: _ => 5000);
        SpinSession.Spin(game, page, "yards_pair");
        game.PassUntil(() => !page.IsSlotsFlowActive);
        // With one second left, the spin can start but the training ends before its minigame
        // opens. The minigame must then be dropped and not kept for the next use of the page.
        game.Skip(Trainings.GetAllTierCloseDates[0].AddSeconds(-1) - DateTimeUtils.GetCurrentTime());
        SpinSession.Spin(game, page, "attack_triple");
        game.WaitFor<UITrainingRewardPopup>(atMost: 5);
        game.Click("UITrainingRewardPopup/Close");
        game.Click("UIMainPage/live/button");
        SpinSession.JoinRunningPlay(game);
        SpinSession.Spin(game, page, "yards_pair");
        game.Pass(6);
        // The match uses the same page object as the training, so a leftover minigame would show
        // up here as a different current page.
        Assert.Same(page, UIWrapper.CurrentPage);
    }

    /// <summary>The final reward includes the points that it offers.</summary>
    [Fact]
    public void A_stadium_popup_that_waits_at_the_end_of_the_training_does_not_open_in_a_match()
    {
        // About 31 rivals out of reach keep the player among the last ten, who leave at the first
        // closing. With a best tier of 0 the spin can still earn a stadium popup.
        var page = Join(rivalYards: place => place <= 31 ? 5000u : 0, bestTier: 0);
        game.Skip(Trainings.GetAllTierCloseDates[0].AddSeconds(-5) - DateTimeUtils.GetCurrentTime());
        SpinSession.Spin(game, page, "yards_pair");
        game.Click("leaderboardButton");
        // The ranking opened by the click above occupies the screen, so the stadium popup may be
        // queued instead of open.
        game.PassUntil(UIWrapper.IsOpenOrQueued<UITrainingSeasonPassRewardPopup>, atMost: 4);
        game.WaitFor<UITrainingRewardPopup>(atMost: 10);
        game.Click("UITrainingRewardPopup/Close");
        // Without a reward it would close again at once.
        var hasOpened = false;
        UIManager.Instance!.Get<UITrainingSeasonPassRewardPopup>()!.ShowStart += _ => hasOpened = true;
        game.Click("UIMainPage/live/button");
        SpinSession.JoinRunningPlay(game);
        game.Pass(1);
        Assert.False(hasOpened);
    }

    /// <summary>The bots stand still, and no level-up interrupts.</summary>
    UISlotsPage Join(Func<int, uint>? rivalYards = null, int bestTier = Training.Tiers)
    {
        // The records are changed before the click on the training, so the client receives the
        // prepared board when it joins. By default bestTier is the highest tier, which leaves no
        // stadium to be passed for the first time.
        game.OnServer(world =>
        {
            world.Records.Get<ServerPlayer>(game.PlayerId).Level = 9;
            var training = world.Records.Get<Training>(game.PlayerId);
            (training.BestTier, training.NextTurn) = (bestTier, training.Closes(Training.Tiers));
            // Places count from 1 in board order and include the player's own row, which starts at
            // 0 whatever rivalYards returns.
            training.Board = [.. training.Board.Select((row, i) => row with { Yards = row.Id == game.PlayerId ? 0 : rivalYards?.Invoke(i + 1) ?? 0 })];
        });
        game.Click("training_camp/menu_play");
        return game.WaitFor<UISlotsPage>();
    }
}
