/*
 * Checks that the client shows and follows the right match while the player moves between live
 * matches, results and trainings. Each test starts its own GameHost, drives the client by button
 * paths or managers, and moves the clock with Pass, PassUntil and Skip. Results are read from the
 * pages, from the managers or, through OnServer, from the server's world. The client is reached
 * through statics, so the host has to exist before a manager is looked up.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Tests.MatchPlay;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Competitions;

/// <summary>
/// xUnit does not run the classes of one collection in parallel, which matters because the tests
/// share static entry points such as Managers and UIWrapper.
/// </summary>
[Collection("host")]
public class SpectatingTest
{
    [Fact]
    public void A_live_match_of_other_clubs_and_an_own_result_do_not_mix()
    {
        using var game = new GameHost(new() { MatchDay = TimeSpan.FromSeconds(60) });
        var matches = Managers.Get<MatchesManager>()!;
        // Watch needs a match with a score as well as a live one, so both must exist at the same
        // moment. The limit of 130 is a little over two match days of 60 seconds.
        game.PassUntil(() => matches.GetMatches<MatchScoreData>().Count > 0 && matches.TryGetCurrentLiveMatch(out _), atMost: 130);
        UIWrapper.CloseAllPopups();
        game.Click("UIFooter/competitions");
        game.Click("UILeaguesPage/item_0/menu_view");
        game.Click("leagues_tab_matches");

        Watch(day: 0, own: true);
        game.PressEscape();
        Watch(day: 1, own: false);
        Assert.NotNull(Followed());
        game.PressEscape();
        Watch(day: 0, own: true);
        // The plays of the live match would be added to this score.
        Assert.Null(Followed());

        // Reads the follow state from the server, so it shows what the player is subscribed to
        // there and not what the page displays.
        string? Followed() => game.OnServer(world => world.Online[game.PlayerId].Follows);

        void Watch(int day, bool own)
        {
            var list = game.WaitFor<UILeaguesDetailPopup>().matchesAndLeaguesContainer.tabSection.list;
            game.Click($"Days/item_{day}");
            // Index() runs before the filter, so index is the row's place in the whole list and
            // can be used in the item path below.
            var (index, match) = list.Data!.Cast<MatchData>().Index().First(row => row.Item.IsPlayedBy(PlayerData.UserInfo.TeamId) == own);
            game.Click($"UILeaguesDetailPopup/List/item_{index}/Watch");
            var page = game.WaitFor<UIActionsPage>();
            // The back key does nothing while the page loads.
            game.PassUntil(() => !UILoadingPanel.IsLoadingEnabled);
            game.Pass(0.5f);
            Assert.Equal((match.FirstTeamId, match.SecondTeamId), (page.scoreboard.left.teamId, page.scoreboard.right.teamId));
        }
    }

    [Fact]
    public void An_open_match_of_other_clubs_kicks_off_and_ends()
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        var match = MatchOfOthers();
        Managers.Get<MatchSpectatorManager>()!.RequestMatchStatus(match);
        UIWrapper.OpenPage<UIActionsPage>();
        var page = game.WaitFor<UIActionsPage>();
        // Skip takes a duration, so the target time is turned into the distance from now. One
        // second past the start puts the clock inside the match.
        game.Skip(match.Schedule.StartDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        game.PassUntil(() => game.Shows("match_live") && Managers.Get<ActionsManager>()!.GetActions().Any(play => play.IsActive), atMost: 5);
        game.Skip(match.Schedule.EndDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        game.PassUntil(() => page.endedLabel.Active, atMost: 5);
        // The final score is read from the server once the page shows the end. The client then has
        // up to 10 to catch up, with the away score on the left and the home score on the right.
        var score = game.OnServer(world => world.Records.Get<Gridora.Server.Match>(match.Id));
        game.PassUntil(() => (page.scoreboard.left.score.Text, page.scoreboard.right.score.Text) == ($"{score.AwayScore}", $"{score.HomeScore}"), atMost: 10);
    }

    /// <summary>The Play button opens the training from any page if the player's club has no match.</summary>
    [Fact]
    public void A_reconnection_in_a_training_does_not_return_to_the_match_watched_before()
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        var match = MatchOfOthers();
        game.Skip(match.Schedule.StartDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        Managers.Get<MatchSubscriptionManager>()!.SubscribeToMatch(match.Id);
        UIWrapper.OpenPage<UIActionsPage>();
        // Broadcast access shows that the foreign match has really become the focused one. Without
        // this wait there might be nothing yet for the reconnection to return to.
        game.PassUntil(() => Managers.Get<FocusedMatch>()!.Access is MatchAccess.Broadcast);
        game.Click("UIFooter/club");
        game.WaitFor<UIClubPage>();

        UITrainingMatchItem.Open(Managers.Get<TrainingManager>()!.GetTraining()!);
        var page = game.WaitFor<UISlotsPage>();
        game.DropConnection();
        game.PassUntil(() => Network.Tcp!.IsConnected && UIWrapper.CurrentPopup is null);
        SpinSession.Spin(game, page, "yards_pair");
        // The pair is worth 6 yards, and they reach the training's score if the reconnected client
        // is subscribed to the training and not to the earlier match.
        game.PassUntil(() => Managers.Get<TrainingManager>()!.GetUserData()!.Score == 6, atMost: 5);
    }

    [Fact]
    public void On_a_slow_network_only_the_match_opened_last_counts()
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        var (matches, plays) = (Managers.Get<MatchesManager>()!, Managers.Get<ActionsManager>()!);
        // The second match by date is taken below, so the list needs at least two entries.
        game.PassUntil(() => matches.GetMatches<MatchScheduleData>().Count > 1);
        var second = matches.GetMatches<MatchScheduleData>(sortedByDate: true)[1];
        game.Skip(second.Schedule.StartDateTime.AddSeconds(5) - DateTimeUtils.GetCurrentTime());
        game.PassUntil(() => matches.TryGetCurrentLiveMatch(out _));
        UIWrapper.CloseAllPopups();
        var latency = 0f;
        // The host gets a callback that reads the local variable, so each later assignment to
        // latency changes the delay without setting it again.
        game.Latency = () => latency;

        // The play button waits for the match, and leads into the play only if the player waits too.
        game.Click("UIFooter/play");
        SpinSession.JoinRunningPlay(game);
        var playEnds = plays.GetActionData<ActionScheduleData>()!.EndDateTime;
        // Each round goes home without delay, then presses play and a second button while the
        // answer is still on its way. Pressing play twice keeps the wish to play, so the slots
        // page must open; competitions or club cancels it.
        foreach (var next in new[] { "play", "competitions", "club" })
        {
            latency = 0;
            game.Click("UIFooter/home");
            game.WaitFor<UIMainPage>();
            // The rounds use up at least 12 seconds of the running play. If it ended in between,
            // the last assertion would fail for a reason unrelated to the buttons, so this one
            // reports it separately.
            Assert.True(DateTimeUtils.GetCurrentTime() < playEnds, "The play is over, so the button does not lead there.");
            latency = 2;
            game.Click("UIFooter/play");
            game.Click($"UIFooter/{next}");
            game.Pass(4);
            Assert.Equal(next == "play", UIWrapper.CurrentPage is UISlotsPage);
        }

        // The result's plays arrive after those of the live match.
        OpenResult(responseTakes: 10);
        // The request for the result was sent with a delay of 10, while the live match now answers
        // at once. Passing 10 below lets the late plays arrive after the live ones, which must
        // stay in place.
        latency = 0;
        OpenLiveMatch();
        game.Pass(10);
        Assert.Contains(plays.GetActions(), play => play.IsActive);

        // The connection drops before the match has answered.
        latency = 0;
        OpenResult(responseTakes: 0);
        game.Pass(1);
        latency = 2;
        OpenLiveMatch();
        // The request for the live match is still unanswered because of the latency of 2, and its
        // reply is now lost. An active play can then appear only if the client asks again after
        // reconnecting.
        game.DropConnection(losesReplies: true);
        latency = 0;
        game.PassUntil(() => plays.GetActions().Any(play => play.IsActive), atMost: 20);

        // The delay is set just before the click on Watch, so the way through the menus does not
        // suffer from it and only the request for the result is slow.
        void OpenResult(float responseTakes)
        {
            UIWrapper.OpenPage<UIMainPage>();
            game.Click("UIFooter/competitions");
            game.Click("UILeaguesPage/item_0/menu_view");
            game.Click("leagues_tab_matches");
            game.Click("Days/item_0");
            latency = responseTakes;
            game.Click("UILeaguesDetailPopup/List/item_0/Watch");
            game.WaitFor<UIActionsPage>();
        }

        void OpenLiveMatch()
        {
            game.Click("UIFooter/home");
            game.WaitFor<UIMainPage>();
            game.Click("Live/menu_play");
            game.WaitFor<UIActionsPage>();
        }
    }

    static MatchScheduleData MatchOfOthers()
    {
        var days = Managers.Get<LeaguesManager>()!.GetLeague(Managers.Get<TeamsManager>()!.JoinedTeam!.LeagueIDs[0])!.Days;
        // First throws if no match qualifies, and the cast throws if the match is not a scheduled
        // one. Callers rely on a start time that still lies ahead.
        return (MatchScheduleData)days.SelectMany(day => day.DayMatches).First(match => !match.HasStarted && !match.IsPlayedBy(PlayerData.UserInfo.TeamId));
    }
}
