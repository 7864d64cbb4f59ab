/*
 * Plays the league, the cup and the change of season through the game's screens and compares them
 * with the player's data. SecureSeason comes first: the season number and division it returns are
 * what CollectSeasonRewards and SeeNextSeason later measure the change against.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Platform;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Tests.Competitions;
using Gridora.Ui;

namespace Gridora.Tests.WholeSeason;

// The league, the cup, and the change of season.
sealed partial class SeasonPlayer
{
    /// <summary>Puts the club into the cup, and returns where the season began.</summary>
    public (int Number, uint Division) SecureSeason()
    {
        game.OnServer(world =>
        {
            var entrants = Cups.Of(world, world.Records.Get<Club>(PlayerData.UserInfo.TeamId)).Entrants;
            if (!entrants.Contains(PlayerData.UserInfo.TeamId))
                entrants[^1] = PlayerData.UserInfo.TeamId;
        });
        return (Season.Number, Club.Division);
    }

    public void ReadLeagueTable()
    {
        var popup = OpenCompetition(0);
        // Counts the league days before today. The club is expected to have won them all: three
        // such days must read "3-0-0".
        var won = Season.Calendar.Take(Season.Day).Count(day => day.Competition == Competition.League);
        Assert.Contains($"{won}-0-0", game.Text("UILeaguesDetailPopup/List"));
        game.Checkpoint("table");
        game.Click("leagues_tab_matches");
        LeaguesSession.WatchOtherClubs(game, popup.matchesAndLeaguesContainer.tabSection.list, "other-match");
    }

    public void ReadCupResults()
    {
        var cup = OpenCompetition(1).bowlDivisionContainer.bowlCompetitionHandler;
        game.Click("Days/bowl_final");
        Assert.Contains(cup.list.Data!.OfType<MatchScoreData>(), match => match.IsPlayedBy(Club.Id));
        game.Checkpoint("cup");
    }

    public void CollectSeasonRewards((int Number, uint Division) season)
    {
        // Promotion lowers the number: a club from division 5 must now be in division 4.
        Assert.Equal((season.Number + 1, season.Division - 1), (Season.Number, Club.Division));
        // Interruptions counts from 0 when it first sees a screen, so 1 means the popup was
        // answered exactly once.
        Assert.Equal(1, interruptions.Counts.GetValueOrDefault(typeof(UILeagueRewardPopup)));
        Assert.Equal("2", game.Text("UIHeader/notificationGo"));
        game.Click("UIHeader/avatar");
        game.Click("Tabs/profile_trophies");
        // Waits until the rewards are used up and no other popup covers the profile.
        game.PassUntil(() => Account.Rewards.Count == 0 && UIWrapper.CurrentPopup is UIProfilePopup);
        game.Pass(4);
        game.Checkpoint("trophies");
        Assert.Equal("2", game.Text("Statistics/Value[4]"));
        GoHome();
        CheckWallet();
    }

    public void SeeNextSeason((int Number, uint Division) last)
    {
        var coming = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true);
        Assert.Equal(TodaysMatch.Id, coming[0].Id);
        game.ScrollTo("UIMainPage/List", "Day 1/9");
        game.Checkpoint("next-season");

        OpenCompetition(0);
        // In a new season each club's record is "0-0-0", so the count must equal the league's
        // size.
        Assert.Equal(Leagues.Size, game.Text("UILeaguesDetailPopup/List").Split(' ').Count(word => word == "0-0-0"));
        game.Click("Close");
        Assert.Equal($"Division {last.Division - 1}", game.Text("divisionNumber"));
        game.Click("UILeaguesPage/item_2/menu_view");
        game.PassUntil(() => Gridora.Engine.World.FindAll<UICompetitionRankingItem>().Exists(row => row.TeamId == Club.Id && row.division!.Text == $"{last.Division - 1}"), atMost: 5);
        GoHome();

        // The news board asks once a minute, and may have opened by itself already.
        game.PassUntil(() => game.Shows("UIHeader/News/Badge") || interruptions.HasAnswered<UINewsBoardPopup>(), atMost: 65);
        ReadNews();
    }

    /// <summary>
    /// Row 0 leads to the league and row 1 to the cup.
    /// </summary>
    UILeaguesDetailPopup OpenCompetition(int row)
    {
        game.Click("UIFooter/competitions");
        game.Click($"UILeaguesPage/item_{row}/menu_view");
        return game.WaitFor<UILeaguesDetailPopup>();
    }
}
