/*
 * Plays the end of a match in a full game with its server and checks that the reward popup opens
 * however the last play ends. The cases are a list scrolled away, an open minigame, a stopped
 * server and a dropped connection; the last test checks that a closed popup stays closed. Most
 * tests use JoinLastPlay to enter the final play with a chosen number of seconds left. SecondsLeft
 * reads the server's clock, so the timing follows the server and not the test's own count.
 */
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Tests.MatchPlay;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Rewards;

/// <summary>
/// Test classes in the same xUnit collection do not run in parallel, which matters because the
/// game's pages and player data are reached through static members.
/// </summary>
[Collection("host")]
public class UnseenLastPlayTest
{
    [Fact]
    public void The_match_reward_opens_although_the_last_play_is_scrolled_out_of_view()
    {
        using var game = new GameHost();
        // Jumps to ten seconds before the match ends, which leaves time to open the page and
        // scroll before the last play is over.
        game.Skip(game.OnServer(world =>
            world.Records.Get<Match>(world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!).End.AddSeconds(-10) - world.Now));
        game.Click("UIFooter/play");
        var page = game.WaitFor<UIActionsPage>();
        // Scrolling to the last index needs a row for every play, so the list has to be complete
        // first.
        game.PassUntil(() => page.list.ItemCount == Match.PlayCount);
        game.Pass(1);
        page.list.ScrollTo(Match.PlayCount - 1);
        game.Pass(1);
        // The test proves something only if the first row is really out of view when the match
        // ends.
        Assert.Null(page.list.VisibleRow(0));

        game.WaitFor<UIMatchRewardPopup>(atMost: 15);
    }

    /// <summary>The last play ends while the minigame is open, or just before it opens.</summary>
    [Theory]
    [InlineData("attack_triple", 8, false)]
    [InlineData("attack_triple", 8, true)]
    [InlineData("gift_triple", 1, false)]
    public void The_match_reward_opens_after_a_minigame(string minigame, int secondsLeft, bool isOffline)
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        var page = JoinLastPlay(game, secondsLeft);
        SpinSession.Spin(game, page, minigame);
        game.WaitFor<UIMinigamePage>();
        // The server is away for the next 12 seconds, so the play, with 8 seconds left at the
        // start, ends while the game is cut off.
        if (isOffline)
            game.StopServer();
        game.Pass(12);
        if (isOffline)
            game.StartServer();
        game.Pass(8);
        // The match is over by now, but the reward popup must not interrupt the minigame.
        Assert.Equal((typeof(UIMinigamePage), null), (UIWrapper.CurrentPage?.GetType(), UIWrapper.CurrentPopup?.GetType()));

        // Picking a card finishes the gift minigame. The attack also needs its result collected,
        // and that button is not clickable at once.
        game.Click(minigame == "gift_triple" ? "Gifting/Card[1]" : "Targets/Target[1]");
        if (minigame == "attack_triple")
        {
            game.PassUntil(() => game.CanClick("collect_label"));
            game.Click("collect_label");
        }

        game.WaitFor<UIMatchRewardPopup>(atMost: 15);
        game.Click("UIMatchRewardPopup/collect_label");
        game.WaitFor<UIMainPage>();
    }

    /// <summary>The server decides a play a second after its end. The game reconnects just before that, or after it.</summary>
    [Theory]
    [InlineData(true, 0.25)]
    [InlineData(false, -0.25)]
    public void The_match_reward_opens_after_a_reconnection(bool isOnPlayScreen, double secondsLeft)
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        var page = JoinLastPlay(game, secondsLeft: 15);
        SpinSession.Spin(game, page, "yards_pair");
        // The spin has to be finished before the page is left or the connection dropped.
        game.PassUntil(() => !page.IsSlotsFlowActive);
        if (!isOnPlayScreen)
            game.PressEscape();
        // A negative value passes the end of the play: -0.25 stops a quarter of a second after it.
        game.Pass((float)(SecondsLeft(game) - secondsLeft));
        game.DropConnection();
        game.WaitFor<UIMatchRewardPopup>(atMost: 15);
    }

    /// <summary>On short match days, the last results are still being revealed when the player closes the popup.</summary>
    [Fact]
    public void The_match_reward_does_not_open_again_when_the_player_leaves_the_page()
    {
        using var game = new GameHost(new() { MatchDay = TimeSpan.FromSeconds(60) });
        game.Click("UIFooter/play");
        // The limit of 120 seconds spans two of these short match days.
        game.WaitFor<UIMatchRewardPopup>(atMost: 120);
        game.Click("UIMatchRewardPopup/Close");
        // Gives a second popup time to appear before the check that none is open.
        game.Pass(3);
        Assert.Equal((typeof(UIMainPage), null), (UIWrapper.CurrentPage?.GetType(), UIWrapper.CurrentPopup?.GetType()));
    }

    /// <summary>
    /// Turns negative once the match has ended. The club must have a match today.
    /// </summary>
    static double SecondsLeft(GameHost game) =>
        game.OnServer(world => (Matches.TodaysOf(world, PlayerData.UserInfo.TeamId)!.End - world.Now).TotalSeconds);

    /// <summary>
    /// Jumps to 20 seconds before the end, joins the play, then passes what is left over. If
    /// joining takes 2 seconds and 8 are wanted, it passes 18 - 8 = 10. The wanted value must
    /// therefore be smaller than what remains after joining.
    /// </summary>
    static UISlotsPage JoinLastPlay(GameHost game, double secondsLeft)
    {
        game.Skip(TimeSpan.FromSeconds(SecondsLeft(game) - 20));
        game.Click("UIFooter/play");
        var page = SpinSession.JoinRunningPlay(game);
        game.Pass((float)(SecondsLeft(game) - secondsLeft));
        return page;
    }
}
