/*
 * Checks the league screens by opening real pages and popups on the LeagueSamples season, stepping
 * the host and reading what the views hold. A test usually calls Fill, opens a popup through Open,
 * then selects a tab or sends a server message. Shown turns a virtual list into its row views in
 * item order, so it sees visible rows only, whereas checks on a list's Data cover rows that were
 * not built. The order of filling, opening and stepping matters, because views load and animate
 * over frames.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Home;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Competitions;

public class LeagueScreensTest : UiTest
{
    static GR_NavigationManager Navigation => Managers.Get<GR_NavigationManager>()!;

    static DivisionsManager Divisions => Managers.Get<DivisionsManager>()!;

    /// <summary>
    /// Covers the top division, one in the middle and the bottom one: division 1 has no promotion
    /// zone and division 10 no relegation zone.
    /// </summary>
    [Theory]
    [InlineData(1u, "1 2 3 4 5 6 7 down 8 9 10", "-------ddd", "The first 7 clubs stay in this division.")]
    [InlineData(3u, "1 2 3 up 4 5 6 7 down 8 9 10", "uuu----ddd", "The top 3 clubs move up to division 2.")]
    [InlineData(10u, "1 2 3 up 4 5 6 7 8 9 10", "uuu-------", "The top 3 clubs move up to division 9.")]
    public void The_table_shows_the_zones_of_the_division(uint division, string rows, string boxes, string footnote)
    {
        LeagueSamples.Fill(division);
        var table = Open(FakeSeason.League).matchesAndLeaguesContainer;

        // Separators are rows of their own in the data, so a middle division lists ten teams and
        // two promotion rows.
        Assert.Equal(rows, string.Join(' ', table.tabSection.list.Data!.Select(row =>
            row is TeamRankData team ? $"{team.Rank}" : ((LeagueStandingsPromotionData)row).IsPromotion ? "up" : "down")));
        // Separator rows carry no standing item and fall out of Shown, leaving one letter per
        // club.
        Assert.Equal(boxes, string.Concat(Shown<UILeagueStandingItem>(table.tabSection.list).Select(row => row.rankImage.Sprite!.Picture)
            .Select(box => box == Rows.RankUp ? 'u' : box == Rows.RankDown ? 'd' : '-')));
        Assert.Equal(footnote, table.promotionInfoText.Text);
    }

    [Theory]
    [InlineData(1u, "The first 7 clubs stay", "The last 3 clubs", "30, 20 and 10")]
    [InlineData(10u, "The first 3 clubs move up", "The other 7 clubs stay", "3, 2 and 1")]
    public void The_rules_take_the_numbers_of_the_division_and_ignore_other_leagues(uint division, string up, string down, string prizes)
    {
        LeagueSamples.Fill(division);
        var popup = LeagueSamples.Open<UICompetitionInfoPopup>(FakeSeason.League);
        // The cup arrives while the popup is open; the rules must keep the main league's text.
        FakeSeason.Leagues(LeagueSamples.Cup());

        var lines = popup.infoSubDescrLst.Where(line => line.Node.Active).Select(line => line.Text).ToList();
        // The count has to be checked first, because Zip stops at the shorter sequence and would
        // let a missing line pass unnoticed. The first line is counted but its text is not
        // compared.
        Assert.Equal(4, lines.Count);
        Assert.All(new[] { up, down, prizes }.Zip(lines[1..]), line => Assert.Contains(line.First, line.Second));
    }

    [Fact]
    public void A_button_can_lead_to_the_leagues_page()
    {
        UIWrapper.OpenPage<UIMainPage>();
        Host.Step();
        var button = UIWrapper.CurrentPage!.Node.IconButton(ButtonKind.Go, "league", 500, 900);
        button.Node.Add<UIRedirectToCompetitions>();
        button.OnClickInvoke();
        Host.Step();
        Assert.IsType<UILeaguesPage>(UIWrapper.CurrentPage);
    }

    /// <summary>
    /// The popup waits for an id that has not been delivered. Another league's arrival must leave
    /// the message up; only the awaited id swaps in the content, here the cup container.
    /// </summary>
    [Fact]
    public void A_missing_league_is_replaced_only_by_itself()
    {
        LeagueSamples.Fill();
        var popup = Open("gridora_cup_late");
        FakeSeason.Leagues(LeagueSamples.League());
        Assert.Equal((true, false), (popup.noLeagueMessage.Active, popup.content.Active));

        FakeSeason.Leagues(FakeSeason.LeagueOf("gridora_cup_late"));
        Assert.Equal((false, true), (popup.noLeagueMessage.Active, popup.bowlDivisionContainer.Node.Active));
    }

    [Fact]
    public void Without_days_or_ranks_the_spinner_ends_and_unknown_teams_are_listed()
    {
        LeagueSamples.Fill();
        // One entry has rank 0 and no team, the other a team that was never registered and markup
        // in its name. Both must still produce rows, and rank 0 is expected to read "1.".
        FakeSeason.Leagues(FakeSeason.LeagueOf(set: league => league.Ranks.Add([new() { Rank_ = 0 }, new() { Rank_ = 2, Team = new() { Id = "x", Name = "<b>X" } }])));
        var tabs = Open(FakeSeason.League).matchesAndLeaguesContainer.tabSection;
        Assert.Equal(["1.", "2."], Shown<UILeagueStandingItem>(tabs.list).Select(row => row.teamPosition.Text));

        tabs.Signal_OnTabSelected(1);
        // With no days the list is empty at once, yet the spinner is still on; the empty message
        // takes over only after the steps below.
        Assert.Equal((0, true), (tabs.list.ItemCount, tabs.loadingPanel.IsLoading));
        Host.Steps(90);
        Assert.Equal((false, false, true), (tabs.loadingPanel.IsLoading, UILoadingPanel.IsLoadingEnabled, tabs.emptyMessage.Active));

        tabs.Signal_OnTabSelected(0);
        Assert.False(tabs.emptyMessage.Active);
    }

    [Fact]
    public void The_matches_open_on_the_running_day_also_after_midnight_and_follow_its_results()
    {
        // The season is built ten seconds before midnight and the step of 20 carries the clock
        // past it. Day 7, index 6, is still running and must stay selected.
        Host.Platform.WallClock = new(2026, 1, 1, 23, 59, 50, TimeSpan.Zero);
        LeagueSamples.Fill();
        Host.Step(20);
        var tabs = Open(FakeSeason.League).matchesAndLeaguesContainer.tabSection;
        tabs.Signal_OnTabSelected(1);
        Assert.Equal(6, tabs.listHorizontal.LastSelectedDay);

        FakeSeason.Send<LeagueMatchEndedEventMessage>(new Varnu.Tournaments.LeagueEvent
        {
            MatchEnded = new() { LeagueId = FakeSeason.League, MatchId = "main_league-7-3", MatchScore = new() { Team1Score = 7, Team2Score = 10 } },
        });
        // The row with the new result comes first and the other four stay live. Scores are shown
        // with the second team in front, so 7 and 10 read "10 - 7".
        Assert.Equal(["10 - 7", "Live", "Live", "Live", "Live"], Shown<UILeagueMatchItem>(tabs.list).Select(row => row.spectateButton.textComponent!.Text));
    }

    [Fact]
    public void The_cup_opens_on_the_last_round_of_the_team_and_locks_undecided_ones()
    {
        LeagueSamples.Fill();
        var cup = Open(FakeSeason.Cup).bowlDivisionContainer.bowlCompetitionHandler;

        // Index 2 is the semi-final, the last round that includes the own club. The two finals
        // have no teams, so their entries are not LeagueDayData and count as locked.
        Assert.Equal(2, cup.listHorizontal.LastSelectedDay);
        Assert.Equal([true, true, true, false, false], cup.listHorizontal.Data!.Select(day => day is LeagueDayData));
        // The sample removes Team2 of this match, and Team2 is displayed as the first team, so the
        // placeholder appears there.
        var undecided = Shown<UILeagueMatchItem>(cup.list)[0];
        Assert.Equal(("To be decided", false, false), (undecided.firstTeam.teamName.label.text.Text, undecided.firstTeam.button.Interactable, undecided.spectateButton.Interactable));
    }

    [Fact]
    public void The_rankings_centre_the_own_row_and_build_only_visible_rows()
    {
        LeagueSamples.Fill();
        var tabs = Open(FakeServer.Juno.Id).worldDivisionContainer.tabSection;
        // Own places are 57 of 200 and 17 of 40. Both rows use club 2, whose 16,123 yards shorten
        // to "16.1K".
        foreach (var (tab, count, place) in new[] { (0, 200, "57."), (1, 40, "17.") })
        {
            tabs.Signal_OnTabSelected(tab);
            Host.Steps(2);
            var own = Shown<UICompetitionRankingItem>(tabs.list).Single(row => row.TeamId == FakeSeason.Own);
            Assert.Equal((count, place, "16.1K"), (tabs.list.ItemCount, own.position.Text, own.yards.Text));
            Assert.Equal(tabs.list.Rect.ScreenCentre.Y, own.Rect.ScreenCentre.Y, tolerance: 1);
            // The list holds up to 200 items but must build only the rows near the visible area.
            Assert.InRange(tabs.list.VisibleRows.Count, 10, 16);
        }

        tabs.Signal_OnTabSelected(2);
        Assert.Equal("Reigning 5 Previous 4 3 2 1", string.Join(' ', tabs.list.Data!.Select(row =>
            row is CompetitionReigningData champion ? $"{champion.Season}" : $"{((CompetitionReigningSeparatorData)row).Type}")));
        Assert.Equal("leagues_divisionranking", LeagueSamples.Open<UICompetitionInfoPopup>(FakeServer.Juno.Id).infoTitle.localizationId);
    }

    /// <summary>
    /// Old 5 to new 3 is a promotion and old 1 to new 3 a relegation, so the animation is tested in
    /// both directions.
    /// </summary>
    [Theory]
    [InlineData(5u)]
    [InlineData(1u)]
    public void A_change_of_division_plays_step_by_step_until_it_has_been_watched(uint old)
    {
        LeagueSamples.Fill(division: 3);
        FakeSeason.Send<DivisionUpdateMessage>(new Varnu.Teams.TeamEvent { DivisionUpdate = new() { Old = old, New = 3 } });
        UIWrapper.OpenPopup<UIDivisionsPopup>();
        // Closing the popup after 120 steps leaves the change pending, and 600 steps without the
        // popup must not complete it.
        Host.Steps(120);
        UIWrapper.CloseAllPopups();
        Host.Steps(600);
        Assert.True(Divisions.IsDivisionChanged);

        UIWrapper.OpenPopup<UIDivisionsPopup>();
        var bars = Shown<UIDivisionsItem>(((UIDivisionsPopup)UIWrapper.CurrentPopup!).list).ConvertAll(row => row.divisionBarFeedbacksHandler);
        // The turf's length in rows, without the first row's upper half, which is never shown.
        float Turf() => bars.Sum(bar => bar.OwnFill + bar.TopFill) / 2;
        var turf = new List<float> { Turf() };
        var marked = new List<int>();
        // The frame limit keeps an animation that never finishes from hanging the test; the
        // assertion after the loop then fails.
        for (var frame = 0; frame < 600 && Divisions.IsDivisionChanged; frame++)
        {
            marked.AddRange(bars.Index().Where(bar => bar.Item.team.IsShown).Select(bar => bar.Index + 1));
            turf.Add(Turf());
            Host.Step();
        }

        Assert.False(Divisions.IsDivisionChanged);
        // Distinct keeps the order of first appearance, so the team marker must show on the old
        // division, then on the new one, and on none between.
        Assert.Equal([(int)old, 3], marked.Distinct());
        // A team in division d has 10.5 - d rows of turf: 5.5 for division 5, 9.5 for division 1
        // and 7.5 for division 3.
        Assert.Equal((10.5f - old, 7.5f), (turf[0], turf[^1]));
        // The sign makes growth and shrinkage both count as positive. Turf may pause but not turn
        // back, and may move by at most 0.05 rows per frame.
        Assert.All(turf.Zip(turf[1..]), pair => Assert.InRange((pair.Second - pair.First) * Math.Sign(old - 3f), 0, 0.05f));
    }

    [Fact]
    public void The_progression_question_waits_on_the_home_page_and_stores_only_a_confirmed_match()
    {
        LeagueSamples.Fill();
        UIWrapper.OpenPage<UIMainPage>();
        FakeSeason.Match("live", -5).ConvertToClientMatch(out var match);
        Navigation.SetLastLiveMatchData(match);
        // OpenPopup must not bring up this question on the home page, while Show below does so
        // directly.
        UIWrapper.OpenPopup<UILiveMatchProgressionConfirmPopup>();
        Assert.Null(UIWrapper.CurrentPopup);

        var popup = UIWrapper.Show<UILiveMatchProgressionConfirmPopup>()!;
        popup.cancelButton.OnClickInvoke();
        // Cancelling closes the popup and leaves no destination match; only confirming stores the
        // id "live".
        Assert.Equal((false, null), (popup.IsActive, Navigation.GetMatchIdProgressionDestination()));

        UIWrapper.Show<UILiveMatchProgressionConfirmPopup>()!.confirmButton.OnClickInvoke();
        Assert.Equal((false, "live"), (popup.IsActive, Navigation.GetMatchIdProgressionDestination()));
    }

    /// <summary>
    /// Sorts by item index so that results do not depend on the order in which the list keeps its
    /// row views. Rows without a T are dropped.
    /// </summary>
    static List<T> Shown<T>(GenericListAdapter list) where T : class =>
        [.. list.VisibleRows.OrderBy(row => row.ItemIndex).Select(row => row.Root.Get<T>()).OfType<T>()];

    /// <summary>
    /// The 20 steps give the popup time to load and lay out before a test reads it.
    /// </summary>
    UILeaguesDetailPopup Open(string leagueId)
    {
        var popup = LeagueSamples.Open<UILeaguesDetailPopup>(leagueId);
        Host.Steps(20);
        return popup;
    }
}
