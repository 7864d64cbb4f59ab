/*
 * Plays the tutorial, matches and a training through the game's own screens, and checks the
 * outcome against the server's records. The private PlayMatch is the common path: it joins a play,
 * lets the given action spin, leaves the play, lets the match end and compares the scores. Train
 * and StayAway miss the match instead and collect its reward on the home page. Popups that open by
 * themselves are answered by the shared interruptions object, whose counts Expect watches.
 * PlayTutorial must come first, because it hooks that object into the game's waiting.
 */
using Gridora.Chat;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Tests.Chat;
using Gridora.Tests.MatchPlay;
using Gridora.Tests.Tutorial;
using Gridora.Ui;
using Account = Gridora.Server.Player;

namespace Gridora.Tests.WholeSeason;

// The tutorial, matches and the training.
sealed partial class SeasonPlayer
{
    const uint UnbeatableYards = 20_000;

    /// <summary>
    /// Looked up anew on each read through the player's club, so steps that pass the match's end
    /// keep the match in a local first.
    /// </summary>
    Match TodaysMatch => game.OnServer(world => world.Records.Get<Match>(world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!));

    public void PlayTutorial()
    {
        new TutorialPlayer(game).Finish();
        Assert.False(game.OnServer(world => Gridora.Server.Tutorial.IsRunning(world, game.PlayerId)));
        // Set once the tutorial is finished, so the tutorial's own popups are left to
        // TutorialPlayer and do not enter the counts.
        game.WhileWaiting = interruptions.Answer;
        GoHome();
        Day(PlayMatch);
    }

    /// <summary>Takes the live reward, spins in a play, watches the last one end, and collects the match's reward.</summary>
    public void PlayMatch() => PlayMatch(page =>
    {
        var yards = Account.Yards;
        game.Switchboard("spin?outcome=yards_triple");
        game.Hold("AttackButton", 1.2f);
        game.Pass(8);
        Assert.True(Account.Yards > yards);
    });

    public void PlayBothMinigames() => PlayMatch(page =>
    {
        var yards = Account.Yards;
        game.Switchboard("throw?scores=true");
        // The minigame page counts as an interruption, so Expect wraps the win and waits for its
        // count to rise.
        Expect<UIMinigamePage>(() => MinigamesSession.Win<UiChooseAndTapHandler>(game, page, "attack_triple"));
        game.WaitFor<UISlotsPage>();
        Assert.True(Account.Yards > yards);

        bool IsGiftOffered() => game.OnServer(world => world.Records.Find<GiftOffer>(game.PlayerId) is not null);
        // The gift minigame can start only after the first one's popup is answered and the spin's
        // flow is over.
        game.PassUntil(() => UIWrapper.CurrentPopup is null && !page.IsSlotsFlowActive);
        MinigamesSession.Win<UIGiftingHandler>(game, page, "gift_triple");
        Assert.True(IsGiftOffered());
        game.WaitFor<UISlotsPage>();
        Assert.False(IsGiftOffered());
    });

    public void AskForHelp() => PlayMatch(page =>
    {
        game.Click("play_help");
        game.PassUntil(() => FakeChat.Manager.LocalChatMessages.Exists(line => line is ChatDataSentAssistance), atMost: 5);
    });

    /// <summary>Spends the day in the training, wins it, and collects the missed match's reward on the home page.</summary>
    public void Train()
    {
        Training Training() => game.OnServer(world => world.Records.Get<Training>(game.PlayerId));
        // Both are read before time moves: the closing times come from this training, and the
        // match is over by the time its reward is collected.
        var (training, match) = (Training(), TodaysMatch);
        game.Click("training_camp/menu_play");
        var page = game.WaitFor<UISlotsPage>();
        game.Switchboard("spin?outcome=yards_triple");
        game.Click("AttackButton");
        game.PassUntil(() => !page.IsSlotsFlowActive);
        // The client's score may lag behind the server's but not lead it, and at least 1 proves
        // that the spin counted.
        Assert.InRange(Managers.Get<TrainingManager>()!.GetUserData()!.Score, 1u, Training().ToResult().Score);

        Expect<UITrainingSeasonPassRewardPopup>(() =>
        {
            game.OnServer(world => Trainings.AddYards(world, world.Records.Get<Training>(game.PlayerId), world.Records.Get<Account>(game.PlayerId), UnbeatableYards));
            game.Switchboard("spin?outcome=yards_triple");
            game.Click("AttackButton");
        });
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
        // Stops two seconds short, so that the tier closes while the game is running and Expect is
        // already counting.
        Expect<UITrainingTierRewardPopup>(() => SkipTo(training.Closes(1).AddSeconds(-2)));
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
        Expect<UITrainingRewardPopup>(() => SkipTo(training.Closes(Gridora.Server.Training.Tiers).AddSeconds(-2)));
        CollectOnHomePage(match);
    }

    /// <summary>The window stays minimised for the rest of the day, and the match is missed.</summary>
    public void StayAway()
    {
        var match = TodaysMatch;
        JoinPlay();
        game.Switchboard("spin?outcome=yards_triple");
        game.Click("AttackButton");
        game.Minimise();
        // Minimising must have stored local notifications, which is checked before time moves on.
        Assert.NotEmpty(Gridora.Notifications.Local.GR_LocalNotificationsPersistence.LoadNotifications());
        SkipTo(match.End.AddSeconds(5));
        game.Resume();
        game.PassUntil(() => Gridora.Connection.Network.Tcp!.IsConnected && UIWrapper.CurrentPopup is null);
        CollectOnHomePage(match);
    }

    public void LoseConnection()
    {
        game.DropConnection();
        game.PassUntil(() => game.OnServer(world => world.Online.ContainsKey(game.PlayerId)) && UIWrapper.CurrentPopup is null);
    }

    /// <summary>
    /// Takes the spin as an action that gets the open slots page. The match is held from the start,
    /// since its id is needed after it has ended.
    /// </summary>
    void PlayMatch(Action<UISlotsPage> spin)
    {
        var match = TodaysMatch;
        spin(JoinPlay());
        // A spin that has won a minigame holds the player back.
        for (var tries = 0; tries < 5 && UIWrapper.CurrentPage is not UIActionsPage; tries++)
        {
            game.Click("UISlotsPage/backButton");
            game.Pass(2);
        }

        // The last eight seconds run in real steps, so the match ends with the actions page open.
        // SkipTo does nothing if that moment has already passed.
        SkipTo(match.End.AddSeconds(-8));
        Expect<UIMatchRewardPopup>(() => game.ScrollTo("UIActionsPage/list", "11th play", up: true));
        CheckResult(match.Id);
    }

    /// <summary>Joins the next play at its start, so that it lasts for some spins.</summary>
    UISlotsPage JoinPlay()
    {
        // A play that starts exactly now is passed over, and First throws when no later play is
        // left today.
        var (match, now) = (TodaysMatch, game.OnServer(world => world.Now));
        SkipTo(Enumerable.Range(0, Match.PlayCount).Select(match.StartOf).First(start => start > now));
        game.PassUntil(() => IsLiveRewardPaid && UIWrapper.CurrentPopup is null, atMost: 20);
        game.Click("UIFooter/play");
        // The button returns to the play that the tutorial has joined.
        if (UIWrapper.CurrentPage is UISlotsPage)
            game.Click("UISlotsPage/backButton");
        return SpinSession.JoinRunningPlay(game);
    }

    /// <summary>
    /// The key joins season and day, so in season 3 on day 5 only "3/5" counts and yesterday's
    /// "3/4" does not. A player without a record counts as unpaid.
    /// </summary>
    bool IsLiveRewardPaid => game.OnServer(world =>
        world.Records.Find<LiveRewardState>(game.PlayerId)?.PaidDay == $"{Seasons.Now(world).Number}/{Seasons.Now(world).Day}");

    void CollectOnHomePage(Match match)
    {
        GoHome();
        Expect<UIMatchRewardPopup>(() => game.Click("UIMainPage/collect_label"));
        CheckResult(match.Id);
    }

    void CheckResult(string matchId)
    {
        GoHome();
        var match = game.OnServer(world => world.Records.Get<Match>(matchId));
        var score = Managers.Get<MatchesManager>()!.GetEndedMatchScore(matchId)!.Score;
        // The away team comes first: 3 away and 7 home must show as 3 for the first team and 7 for
        // the second.
        Assert.Equal((match.AwayScore, match.HomeScore), ((uint)score.FirstTeamScore, (uint)score.SecondTeamScore));
        Assert.DoesNotContain(Account.Rewards, reward => reward.Match is not null || reward.Cup is not null);
    }

    /// <summary>A teammate decides every play, so that the season ends with both titles however strong the bots are.</summary>
    void SecureWin() => game.OnServer(world =>
    {
        // Needs a bot in the club, or First throws. The yards go to the match the club has at this
        // moment, so Day calls this before its steps.
        var club = world.Records.Get<Club>(PlayerData.UserInfo.TeamId);
        var teammate = club.Members.Select(world.Records.Get<Account>).First(member => member.IsBot);
        foreach (var play in world.Records.Get<Match>(club.Match!).Plays)
            Matches.Contribute(world, teammate, club.Match!, play.Id, UnbeatableYards);
    });
}
