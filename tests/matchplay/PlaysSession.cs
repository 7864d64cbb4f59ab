/*
 * Drives the plays page against a running game and server, from before kick-off to the end of the
 * first play, then watches a match of two other teams. Steps build on each other: the game clock
 * is skipped to kick-off, the switchboard forces an outcome, and the page is polled until it shows
 * the effect. The page object found at the start is reused after the page is reopened. Checkpoints
 * mark the states worth comparing.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.MatchPlay;

/// <summary>From the home page into the list of plays, through a narrated result, and on to another club's match.</summary>
public sealed class PlaysSession : SessionScript
{
    static ActionsManager Actions => Managers.Get<ActionsManager>()!;

    protected override void Play(GameHost game)
    {
        game.Click("menu_plays[0]");
        var page = game.WaitFor<UIActionsPage>();
        game.PassUntil(() => page.listFade.Alpha == 1);
        game.Checkpoint("before-kick-off");
        Assert.Equal(11, page.list.ItemCount);
        Assert.Equal(6, Actions.GetActions().Count(play => play.IsPlayerOwner(game.PlayerId)));

        game.Click("10th play/Select");
        game.Checkpoint("selected");
        Assert.True(game.CanClick("play_assist"));

        // At the kick-off the list moves to the first play, and the bots start to gain yards.
        game.Skip(TimeSpan.FromSeconds(110));
        // GetActions lists the latest play first, so the first play of the match is the last
        // element.
        var first = Actions.GetActions()[^1];
        // The row may not exist while the list scrolls, and the comparison with true turns that
        // null into false. Both teams need points, so that the yards text is compared with a real
        // number.
        game.PassUntil(() => page.list.FindRow(first.Id)?.detailed.playerScoreFeedback!.Node.AllBelow<Group>().Exists(popup => popup.Alpha == 1) == true
            && first.FirstTeam.GetCurrentPoints() > 0 && first.SecondTeam.GetCurrentPoints() > 0, atMost: 40);
        game.Checkpoint("running");
        Assert.Equal($"{first.FirstTeam.GetCurrentPoints()}", game.Text("1st play/Left yards"));

        game.Switchboard("outcome?key=td_n_field_goal");
        game.PassUntil(() => Actions.GetAction(first.Id) is ActionResultData);
        int Score() => int.Parse(page.scoreboard.left.score.Text) + int.Parse(page.scoreboard.right.score.Text);
        game.Pass(1);
        // The result is already known here, but the scoreboard must hold its old score for a
        // second and then reach 7 within one more.
        Assert.Equal(0, Score());
        game.PassUntil(() => Score() == 7, atMost: 1);
        game.Checkpoint("touchdown");
        // The next play starts after a pause.
        Assert.True(game.Shows("2nd play/Start") && game.CanClick("2nd play/Join"));
        game.Pass(3);
        game.Checkpoint("narrated");
        var result = Actions.GetActionData<ActionResultData>(first.Id)!;
        // Single also checks that the winner belongs to the winning team exactly once.
        var scorer = result.GetTeam(result.WinnerTeamId)!.TeamPlayers.Single(player => player.Id == result.WinnerPlayerId);
        Assert.Contains(scorer.Name, game.Text("Narration"));

        game.PressEscape();
        game.WaitFor<UIMainPage>();
        WatchAnotherClub(game, page);
    }

    static void WatchAnotherClub(GameHost game, UIActionsPage page)
    {
        var league = Managers.Get<LeaguesManager>()!.GetLeague(Managers.Get<MatchesManager>()!.GetMatches()[0].MatchLeagueDetails.LeagueId)!;
        // The match must be live, so that yards still grow, and must not involve the player's
        // team, so that joining is not offered.
        var other = league.Days.SelectMany(day => day.DayMatches).First(match => match.IsLive && !match.IsPlayedBy(PlayerData.UserInfo.TeamId));
        Managers.Get<MatchSubscriptionManager>()!.SubscribeToMatch(other.Id);
        UIWrapper.OpenPage<UIActionsPage>();
        game.PassUntil(() => page.listFade.Alpha == 1);
        // Sums both teams over the plays; a rise after the subscription proves that updates of the
        // other match arrive.
        uint Yards() => (uint)Actions.GetActions().Sum(play => play.FirstTeam.GetCurrentPoints() + play.SecondTeam.GetCurrentPoints());
        var before = Yards();
        game.PassUntil(() => Yards() > before);
        game.Checkpoint("watching");
        Assert.True(game.Shows(other.FirstTeam!.TeamName) && game.Shows("Clock"));
        Assert.False(game.Shows("Join"));

        // Losing the server must fade the list out, and its return must bring the list back
        // without reopening the page.
        game.StopServer();
        game.PassUntil(() => page.listFade.Alpha == 0);
        game.StartServer();
        game.PassUntil(() => page.listFade.Alpha == 1);
    }
}
