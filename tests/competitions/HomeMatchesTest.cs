/*
 * Checks the home page's match list: its order, what the cards show, and whether it keeps its
 * place when the matches change. The constructor logs in a member of the team Own, delivers the
 * team and opens the main page. Tests then deliver matches through FakeServer, which replace the
 * earlier ones, and move the clock with Host.Step. The helpers read whichever page is open at that
 * moment, so they need it to be the main page.
 */
using System.Text.RegularExpressions;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Home;
using Gridora.Rewards;
using Gridora.Teams;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;
using Varnu.Teams;
using DayType = Varnu.Tournaments.Day.Types.Type;
using Match = Varnu.Tournaments.Match;

namespace Gridora.Tests.Competitions;

/// <summary>The matches on the home page.</summary>
public class HomeMatchesTest : UiTest
{
    public HomeMatchesTest()
    {
        FakeSeason.Session(FakeSeason.Own);
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own));
        UIWrapper.OpenPage<UIMainPage>();
    }

    /// <summary>
    /// Looked up on each use, so it also finds the right list after the page has been closed and
    /// opened again.
    /// </summary>
    static GenericListAdapter List => ((UIMainPage)UIWrapper.CurrentPage!).osa;

    /// <summary>
    /// An item has one card for a live match and this one for the others; a live match that is
    /// locked by the tutorial shows this one too.
    /// </summary>
    static MatchCard FirstCard => List.VisibleRow(0)!.Root.Get<UIMatchItem>()!.still;

    static string Listed => string.Join(' ', List.Data!.OfType<MatchData>().Select(match => match.Id));

    /// <summary>
    /// Finds the row by its index in the data, so the match must be listed and its row on screen.
    /// </summary>
    static float PlaceOf(string match) =>
        List.VisibleRow(List.Data!.ToList().FindIndex(item => item is MatchData data && data.Id == match))!.Root.Rect.Position.Y;

    static void End(string match) =>
        FakeSeason.Send<MatchEndMessage>(new TeamEvent { MatchUpdate = new() { MatchId = match, Team1Score = 21, Team2Score = 14 } });

    /// <summary>The visible texts of the first card, from top to bottom.</summary>
    string Read()
    {
        // Two frames let the card take over the latest data before its texts are read. Inactive
        // texts are left out and markup is stripped.
        Host.Steps(2);
        var card = FirstCard;
        var texts = new[] { card.title, card.day, card.when!.LocalizedRichTextComponent, card.leftName, card.centre, card.note, card.button.textComponent! };
        return string.Join(", ", texts.Where(text => text.Node.Active).Select(text => Regex.Replace(text.Text, "<[^>]*>", "")));
    }

    [Fact]
    public void The_last_result_is_listed_above_the_upcoming_matches()
    {
        FakeServer.Matches(
            FakeSeason.Result("first"), FakeSeason.Result("last"), FakeSeason.Match("next", 20), FakeSeason.Match("later", 200));
        // While no match is live, the latest result stands above the coming matches and older
        // results stand below. After 21 seconds "next" is live and takes the top, and "last" joins
        // the older results, newest first.
        Assert.Equal("last next later first", Listed);
        Host.Step(21);
        Assert.Equal("next later last first", Listed);
    }

    [Fact]
    public void The_seasons_last_result_stays_until_the_matches_are_fetched_again()
    {
        FakeServer.Matches(FakeSeason.Result("first"), FakeSeason.Match("last", -10));
        End("last");
        Assert.Equal("last first", Listed);
        FakeServer.Matches(FakeSeason.Result("first"), FakeSeason.Result("last"));
        // Ending the match leaves it listed, but a fetch that brings results and no match to play
        // empties the list.
        Assert.Equal("", Listed);
    }

    [Fact]
    public void The_page_keeps_its_matches_while_disconnected()
    {
        FakeServer.Matches(FakeSeason.Match("next", 20), FakeSeason.Match("later", 200));
        Network.Tcp!.OnDisconnection!("lost");
        // The kick-off at 20 seconds passes without a connection, and both matches must still be
        // there.
        Host.Step(21);
        Assert.Equal("next later", Listed);
    }

    [Fact]
    public void A_card_shows_the_details_of_its_match()
    {
        var cupMatch = FakeSeason.Match("cup", 90, match =>
        {
            match.Team2 = null;
            match.League = new() { Id = FakeSeason.Cup, Name = "gridora_cup", SingleElimination = new() { Type = DayType.QuarterFinal } };
        });
        // The expected times fix the game's clock at 12:00:00: 90 seconds later is 12:01:30, shown
        // as 12:01 with 01:30 to go.
        Shows(FakeSeason.Match("next", 90), "Division III, Day 3/9, Today, Quarry Anvils, 12:01, Kick-off in 01:30, Plays");
        Shows(cupMatch, "Gridora Cup, Quarter-final, Today, To be decided, 12:01, Kick-off in 01:30, Plays");
        // The player's team is Team1 and stands on the right, so its 21 points come second in "14
        // - 21".
        Shows(FakeSeason.Result("over"), "Division III, Day 3/9, Ended, Quarry Anvils, 14 - 21, Victory!, View");
        Assert.Equal(Winner.Right, ((TeamPlate)FirstCard.teams.Sprite!.Picture).Winner);
        var lost = FakeSeason.Result("lost");
        lost.Score.Team1Score = 7;
        Shows(lost, "Division III, Day 3/9, Ended, Quarry Anvils, 14 - 7, Defeat, View");

        var reward = new MatchRewards { Match = FakeSeason.Result("over"), Rewards = { new MatchRewards.Types.Reward() } };
        // A reward waiting for this match turns the button from "View" into "Collect".
        FakeServer.Send<UserRewardMessage>(new() { NewRewardUpdate = new() { Id = "reward", Match = reward } });
        Shows(FakeSeason.Result("over"), "Division III, Day 3/9, Ended, Quarry Anvils, 14 - 21, Victory!, Collect");
        Managers.Get<RewardsManager>()!.RemoveCollectedMatchRewardFromLists("over");
        Managers.Get<MatchesManager>()!.CollectMatchReward("over");
        // No match is delivered again here, so the card must have followed the collected reward by
        // itself.
        Assert.EndsWith("View", Read());

        // The team has since been promoted, so its league no longer contains the match.
        FakeSeason.Leagues(FakeSeason.LeagueOf());
        Shows(FakeSeason.Result("of last season"), "League, Day 3/9, Ended, Quarry Anvils, 14 - 21, Victory!, View");

        void Shows(Match match, string text)
        {
            // The second match is needed because a fetch without any match to play would leave the
            // list empty, and no result could be read.
            FakeServer.Matches(match, FakeSeason.Match("later", 5000));
            Assert.Equal(text, Read());
        }
    }

    void StartMainScene()
    {
        // The page alone is enough for most tests; those that need the main scene's own objects
        // add them here and let 60 frames pass.
        new HomeFeature().AddMainSceneObjects(Gridora.Engine.Node.Make("main"));
        Host.Steps(60);
    }

    static GR_TutorialManager StartTutorial()
    {
        // Describes a tutorial of a single step in a single phase, matching the nodes built below.
        var steps = """{"gameConfig": {"ftueGeneralConfig": [{"k": "activeFtue", "v": "v3"}], "ftueV3": [{"id": 1, "phase": 1, "step": 1}]}}""";
        var file = SpreadsheetFileParser.Read(steps, new ConfigurationAbTests())!;
        ConfigurationManager.Handler<FtueGenericsReader>().OnConfigFileParsed(file);
        ConfigurationManager.Handler<TrainingFtueReader>().OnConfigFileParsed(file);
        var tutorial = Managers.Get<GR_TutorialManager>()!;
        var phase = tutorial.Node.Child("phase");
        phase.Child("step").Add<VXTutorialStep>();
        phase.Add<VXTutorialPhase>().IsTrainingTutorial = true;
        // Starts the phase at index 0, so the configuration and the nodes must be complete by now.
        tutorial.Play(0);
        return tutorial;
    }

    [Fact]
    public void The_maintenance_notice_is_kept_while_the_tutorial_runs()
    {
        StartTutorial();
        FakeServer.Maintenance("2026-03-04T15:30:00", 45);
        // The notice arrives during the tutorial and before the main scene starts; starting the
        // scene must not use it up.
        StartMainScene();
        Assert.True(Managers.Get<MaintenanceManager>()!.ShouldShowScheduledMaintenance());
    }

    [Fact]
    public void The_training_tutorial_locks_the_teams_matches()
    {
        var tutorial = StartTutorial();
        FakeServer.Matches(FakeSeason.Match("live", -10));
        Assert.Equal("Division III, Day 3/9, Quarry Anvils, Opens after the academy", Read());
        // The phase has one step, so moving on finishes it, and the match, live all along, gets
        // its live card.
        tutorial.GoToNextStep();
        Assert.True(List.VisibleRow(0)!.Root.Get<UIMatchItem>()!.live.Node.Active);
    }

    [Theory]
    [InlineData("rebuilt")]
    [InlineData("reopened")]
    [InlineData("with a new match")]
    [InlineData("without its first visible match")]
    public void A_scrolled_list_stays_in_place(string change)
    {
        // A short first template makes the estimated sizes differ from the measured ones.
        List.Settings.DefaultSize = 204;
        var matches = Enumerable.Range(0, 18).Select(i => FakeSeason.Match($"match {i:00}", 100 + i)).ToList();
        FakeServer.Matches(matches);
        // Scrolls row by row instead of jumping, so the rows above "match 08" are shown on the
        // way, and ends with that row at 0.3 of the view.
        for (var row = 0; row <= 8; row++)
            List.ScrollTo(row, 0.3f);
        var before = PlaceOf("match 08");
        if (change == "reopened")
        {
            UIWrapper.OpenPage<LoginLikePage>();
            UIWrapper.OpenPage<UIMainPage>();
        }
        else if (change == "rebuilt")
            ((UIMainPage)UIWrapper.CurrentPage!).RefreshRows();
        else
        {
            if (change == "with a new match")
                matches.Insert(0, FakeSeason.Match("new", 50));
            else
                matches.RemoveAt(List.FirstVisible.Index);
            // A new match at 50 seconds goes in above the others and shifts their indexes by one;
            // removing the first visible match takes away the row nearest to hand as an anchor. In
            // both cases "match 08" may move by no more than 1.
            FakeServer.Matches(matches);
        }

        Host.Steps(2);
        Assert.Equal(before, PlaceOf("match 08"), 1f);
    }

    [Fact]
    public void The_list_stays_in_place_at_the_kick_off_of_the_seasons_last_match()
    {
        FakeServer.Matches([.. Enumerable.Range(0, 8).Select(i => FakeSeason.Result($"over {i}")), FakeSeason.Match("last", 20)]);
        // Before the kick-off "last" is at index 1, below the latest result. Once live it moves to
        // index 0, yet it must stay about where it was on the screen.
        List.ScrollTo(1, 0.1f);
        Host.Steps(2);
        var before = PlaceOf("last");
        Host.Step(21);
        Host.Steps(2);
        // The card of a live match is taller.
        Assert.Equal(before, PlaceOf("last"), 50f);
    }

    [Fact]
    public void A_score_does_not_stop_the_gliding_list()
    {
        // The offsets are -10, 90, 190 and so on, so "match 0" is live and can receive a score.
        FakeServer.Matches(Enumerable.Range(0, 18).Select(i => FakeSeason.Match($"match {i}", i * 100 - 10)));
        List.Velocity = new(0, 900);
        FakeSeason.Send<MatchActionUpdateMessage>(new TeamEvent { MatchActionUpdate = new() { MatchId = "match 0", Team1DeltaScore = 3 } });
        // No frame passes after the velocity is set, so any other value would mean that the score
        // had reset the list.
        Assert.Equal(900, List.Velocity.Y);
    }

    [Fact]
    public void The_next_match_is_marked_while_none_is_live()
    {
        FakeServer.Matches(FakeSeason.Match("next", 20), FakeSeason.Match("later", 200));
        Assert.Equal([true, false], Marks());
        Host.Step(21);
        // Once "next" is live, the mark must not pass on to "later".
        Assert.Equal([false, false], Marks());

        static IEnumerable<bool> Marks() => List.VisibleRows.Select(row => row.Root.Get<UIMatchItem>()).OfType<UIMatchItem>().Select(item => item.still.nextUp!.Active);
    }

    [Fact]
    public void A_change_of_team_rebuilds_the_list()
    {
        StartMainScene();
        FakeServer.Matches(FakeSeason.Match("next", 20));
        var team = FakeSeason.Team(new string('c', 40));
        // Joining comes before the new team's profile, and no matches follow, so those of the old
        // team have to go by themselves.
        FakeSeason.Joined(team);
        FakeSeason.Profile(team);
        Assert.Equal("", Listed);
    }

    [Fact]
    public void A_card_follows_an_edit_of_the_players_team()
    {
        FakeServer.Matches(FakeSeason.Match("next", 20));
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own, team => team.Name = "Renamed"));
        // The match still carries the old name and is not sent again; the card must take the name
        // from the team's profile. The player's team stands on the right.
        Assert.Equal("Renamed", FirstCard.rightName.Text);
    }

    [Fact]
    public void A_team_that_is_not_decided_opens_no_club()
    {
        FakeServer.Matches(FakeSeason.Match("cup", 90, match => match.Team2 = null));
        Host.Steps(30);
        // The left side is Team2, which is missing here. The tap on the right side then shows that
        // taps do open a club when there is one.
        Host.Tap(FirstCard.leftClub.Node);
        Assert.Null(UIWrapper.CurrentPopup);
        Host.Steps(30);
        Host.Tap(FirstCard.rightClub.Node);
        Assert.IsType<UIClubInfoPopup>(UIWrapper.CurrentPopup);
    }

    [Fact]
    public void The_left_side_is_blue_only_if_it_is_the_players_team()
    {
        Assert.Equal([TeamPlate.Own, TeamPlate.Other], new[] { FakeSeason.Own, FakeSeason.Other }.Select(LeftColour));

        static Ramp LeftColour(string leftTeam)
        {
            // Team2 is shown on the left, so the team under test goes there, against a third team.
            // With Other on the left, the player's team is not in the match at all, and the left
            // side must not take its colour.
            FakeServer.Matches(FakeSeason.Match("next", 20), FakeSeason.Match("over", 0, match =>
                (match.Team1.Id, match.Team2.Id, match.Score) = ("a third team", leftTeam, new())));
            return ((TeamPlate)FirstCard.teams.Sprite!.Picture).Left;
        }
    }
}
