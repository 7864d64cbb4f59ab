/*
 * Plays a season through the user interface against a running game server, from the first league
 * day to the promotion in the next season. The steps form one long chain: each relies on the day,
 * open popup and selected tab left by the one before, so moving a step changes what later ones
 * see. WatchOtherClubs opens a match and returns to the list, SkipTo runs the season to a given
 * day, and OnServer reads or alters the server's world directly.
 */
using Gridora.Competitions;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Competitions;

/// <summary>A season seen from the leagues page: the table, other clubs' matches, the cup, the rankings and a promotion.</summary>
public sealed class LeaguesSession : SessionScript
{
    /// <summary>
    /// Length of a season day, on which the waiting limits below depend.
    /// </summary>
    static readonly TimeSpan matchDay = TimeSpan.FromSeconds(60);

    protected override GameHostOptions Options => new() { MatchDay = matchDay };

    protected override void Play(GameHost game)
    {
        var team = PlayerData.UserInfo.TeamId;
        game.Click("UIFooter/competitions");
        game.WaitFor<UILeaguesPage>();
        game.Checkpoint("page");

        game.Click("UILeaguesPage/item_0/menu_view");
        // This reference is kept for the whole session: the cup is later read from the same popup
        // object after it has been closed and opened again.
        var popup = game.WaitFor<UILeaguesDetailPopup>();
        var tabs = popup.matchesAndLeaguesContainer.tabSection;
        game.Click("leagues_tab_matches");
        game.PassUntil(() => game.Shows("UILeaguesDetailPopup/match_live"));
        game.Checkpoint("live day");
        Assert.False(game.Shows("UILeaguesDetailPopup/match_yesterday"));
        WatchOtherClubs(game, tabs.list, "live match");

        game.Click("leagues_tab_standings");
        Assert.Contains("0-0-0", game.Text("UILeaguesDetailPopup/List"));
        // A record of 0-0-0 disappears once each listed club has a result. The limit of 70 leaves
        // a little more than one match day of 60 seconds.
        game.PassUntil(() => !game.Text("UILeaguesDetailPopup/List").Contains("0-0-0"), atMost: 70);
        game.Checkpoint("table");

        game.Click("leagues_tab_matches");
        game.Click("Days/item_1");
        // Single also checks that the team plays exactly once that day; the row's index forms the
        // click path.
        var own = tabs.list.Data!.Cast<MatchData>().Index().Single(row => row.Item.IsPlayedBy(team));
        game.Click($"UILeaguesDetailPopup/List/item_{own.Index}/Watch");
        game.WaitFor<UIActionsPage>();
        Assert.Equal(own.Item.Id, Gridora.Core.Managers.Get<MatchSubscriptionManager>()!.SubscribedMatchId);
        // The back key is ignored while the plays load.
        game.PassUntil(() => !Gridora.Ui.UILoadingPanel.IsLoadingEnabled, atMost: 5);
        game.PressEscape();
        game.WaitFor<UILeaguesDetailPopup>();
        game.Click("Days/item_2");
        WatchOtherClubs(game, tabs.list, "coming match");
        // Coming back from a watched match must keep the chosen day instead of jumping to the
        // running one.
        Assert.Equal(2, tabs.listHorizontal.LastSelectedDay);
        game.Click("Days/item_0");
        WatchOtherClubs(game, tabs.list, "finished match");
        game.Click("Close");

        // The player's club takes the last seed of the cup, and an unassailable lead in the league.
        game.OnServer(world =>
        {
            // The last seed is replaced only if the team has not qualified by itself, so it cannot
            // be entered twice.
            var entrants = Cups.Find(world, 9)!.Entrants;
            if (!entrants.Contains(team))
                entrants[^1] = team;
            // Twenty wins in division 10 secure the promotion to division 9 that the end of the
            // session checks.
            Leagues.Of(world, 10).Table.Single(row => row.ClubId == team).Won = 20;
        });
        game.PassUntil(() => Today(game) == 2, atMost: 120);
        // The next connection fetches the cup with its new entrant.
        game.DropConnection();
        game.PassUntil(() => game.Shows("UILeaguesPage/item_1/menu_view"));
        Assert.StartsWith("Starts Today", game.Text("UILeaguesPage/item_1/Descriptions"));
        game.PassUntil(() => Gridora.Core.Managers.Get<MatchesManager>()!.TryGetCurrentLiveMatch(out _));
        Assert.StartsWith("Next match Round of 16", game.Text("UILeaguesPage/item_1/Descriptions"));
        game.Click("UILeaguesPage/item_1/menu_view");
        var cup = popup.bowlDivisionContainer.bowlCompetitionHandler;
        game.Checkpoint("live cup");
        game.PassUntil(() => !game.Shows("UILeaguesDetailPopup/match_live"));
        // A round of 16 has eight matches, and each must have turned into a scored one.
        Assert.Equal(8, cup.list.Data!.OfType<MatchScoreData>().Count());
        game.Click("Close");

        SkipTo(game, day: 12);
        game.Click("UILeaguesPage/item_1/menu_view");
        // The round of 16 comes last on purpose: it stays selected for the watching step, which
        // needs a match without the player's club, and the count of 8 afterwards shows the
        // selection survived.
        foreach (var (round, matches) in new[] { ("bowl_final", 1), ("bowl_semifinal", 2), ("bowl_roundof16", 8) })
        {
            game.Click("Days/" + round);
            Assert.Equal(matches, cup.list.Data!.OfType<MatchScoreData>().Count());
            game.Checkpoint(round);
        }

        WatchOtherClubs(game, cup.list, "cup match");
        Assert.Equal(8, cup.list.ItemCount);
        game.Click("Close");

        // The season is already past day 0, so this runs on until the day number starts over in
        // the next season.
        SkipTo(game, day: 0);
        game.Click("UILeaguesPage/item_2/menu_view");
        Assert.Contains(Gridora.Engine.World.FindAll<UICompetitionRankingItem>(), row => row.TeamId == team && row.division!.Text == "9");
        game.Pass(0.5f);
        game.Checkpoint("world");
        game.Click("leagues_tab_champions");
        Assert.StartsWith("6", game.Text("UILeaguesDetailPopup/item_1/position"));
        game.Checkpoint("champions");
        game.Click("Close");

        Assert.Equal("Division 9", game.Text("divisionNumber"));
        game.Click("UILeaguesPage/Division/info");
        var ladder = game.WaitFor<UIDivisionsPopup>();
        game.Pass(0.7f);
        // The first opening plays the promotion; the second, further down, must not repeat it.
        Assert.True(ladder.animationPanel.Active);
        game.Checkpoint("promotion");
        game.PassUntil(() => !ladder.animationPanel.Active, atMost: 5);
        game.Checkpoint("promoted");
        game.Click("Close");
        game.Click("UILeaguesPage/Division/info");
        Assert.False(ladder.animationPanel.Active);
    }

    /// <summary>
    /// Needs the detail popup open on a list with at least one match of two other clubs, since
    /// First throws otherwise. It leaves that popup open again.
    /// </summary>
    internal static void WatchOtherClubs(GameHost game, GenericListAdapter list, string checkpoint)
    {
        var (index, match) = list.Data!.Cast<MatchData>().Index().First(row => !row.Item.IsPlayedBy(PlayerData.UserInfo.TeamId));
        game.Click($"UILeaguesDetailPopup/List/item_{index}/Watch");
        var page = game.WaitFor<UIActionsPage>();
        // Waiting for the full number of plays also gets past the loading phase, in which the back
        // key is ignored.
        game.PassUntil(() => page.list.ItemCount == UIMatchItem.Plays, atMost: 5);
        Assert.Equal(match.FirstTeamId, page.scoreboard.left.teamId);
        game.Checkpoint(checkpoint);
        game.PressEscape();
        game.WaitFor<UILeaguesDetailPopup>();
    }

    static int Today(GameHost game) => game.OnServer(world => Seasons.Now(world).Day);

    /// <summary>Lets the season run to a day, and the game fetch what has changed.</summary>
    static void SkipTo(GameHost game, int day)
    {
        // Steps of half a match day are shorter than a day, so the loop cannot jump over the
        // target. If that day is already running, no time is skipped.
        while (Today(game) != day)
            game.Skip(matchDay / 2);
        game.Pass(7);
        UIWrapper.CloseAllPopups();
    }
}
