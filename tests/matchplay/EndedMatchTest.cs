/*
 * Checks what a player finds on returning to the game after the match on the screen has ended.
 * Each test builds its own host, starts in the first scheduled match, minimises the window, skips
 * the clock beyond that match and resumes. The waits after resuming give the game a bounded time
 * to replace the stale popup or score.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.MatchPlay;

/// <summary>The window is minimised until the match on the screen is over.</summary>
[Collection("host")]
public sealed class EndedMatchTest
{
    /// <summary>
    /// Looked up at each use, because each test runs a new host.
    /// </summary>
    static MatchesManager Matches => Managers.Get<MatchesManager>()!;

    [Fact]
    public void The_live_reward_is_that_of_the_running_match()
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false, LiveReward = true });
        var (first, second) = (Matches.GetMatches<MatchScheduleData>(sortedByDate: true)[0], Matches.GetMatches<MatchScheduleData>(sortedByDate: true)[1]);
        SkipTo(game, first.Schedule.StartDateTime.AddSeconds(1));
        game.WaitFor<UILiveRewardPopup>();
        // Minimising comes before the skip, so the popup of the first match is still open when
        // that match is over.
        game.Minimise();
        SkipTo(game, second.Schedule.StartDateTime.AddSeconds(5));
        game.Resume();
        // The type alone would also fit the stale popup, so the match ID must be that of the
        // second match and the animation must be done before the click.
        game.PassUntil(() => UIWrapper.CurrentPopup is UILiveRewardPopup { IsAnimating: false } popup && popup.MatchID == second.Id, atMost: 20);
        // Both are read before the click, which pays the reward and closes the popup.
        var (energy, reward) = (PlayerData.UserWallet.Energy, ((UILiveRewardPopup)UIWrapper.CurrentPopup!).reward.Amount);
        game.Click("UILiveRewardPopup/collect_label");
        game.PassUntil(() => UIWrapper.CurrentPopup is null, atMost: 5);
        Assert.Equal(energy + reward, PlayerData.UserWallet.Energy);
    }

    /// <summary>After a long pause, the match is no longer among the recent ones.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    public void The_play_screen_shows_the_final_score(int days)
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        var match = Matches.GetMatches<MatchScheduleData>(sortedByDate: true)[0];
        SkipTo(game, match.Schedule.StartDateTime.AddSeconds(1));
        game.Click("UIFooter/play");
        var page = SpinSession.JoinRunningPlay(game);
        game.Minimise();
        // The pause is counted in match days of the host's default length, which this host uses
        // too. With 0 the game resumes 10 seconds after the end, with 7 a further seven match days
        // later.
        SkipTo(game, match.Schedule.EndDateTime.AddSeconds(10) + (days * new GameHostOptions().MatchDay));
        game.Resume();
        // The score is null until it has arrived, so the next line depends on this wait.
        game.PassUntil(() => Matches.GetEndedMatchScore("") is not null, atMost: 20);
        var score = Matches.GetEndedMatchScore("")!.Score;
        game.PassUntil(
            () => (page.scoreboard.left.score.Text, page.scoreboard.right.score.Text) == (score.FirstTeamScoreToString, score.SecondTeamScoreToString), atMost: 5);
        Assert.Equal(UIAttackButton.Status.Locked, page.attackButton.CurrentStatus);
    }

    static void SkipTo(GameHost game, DateTime time) => game.Skip(time - DateTimeUtils.GetCurrentTime());
}
