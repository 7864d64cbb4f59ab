/*
 * Runs the whole game and checks that the events and conditions used by the rules follow what
 * really happens in it. ExpectEvents replaces the rule rows with recorders, performs an action and
 * waits until the named events have fired. Holds and the evaluator factory answer the conditions,
 * and Run performs a rule action by name. The recorders and ExpectEvents share the list of fired
 * events. Two tests leave the shipped rows in place, because those rows are what they check.
 */
using Gridora.Analytics;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rules;
using Gridora.Shop;
using Gridora.Tests.Session;
using Gridora.Tests.Shop;
using static Gridora.Tests.Rules.RuleRows;

namespace Gridora.Tests.Rules;

/// <summary>The events and conditions in the whole game.</summary>
[Collection("host")]
public sealed class GameFactsTest : IDisposable
{
    /// <summary>
    /// Sign-in is left to the tests, so that the first one can install its recorders before the
    /// session starts.
    /// </summary>
    readonly GameHost game = new(new() { SignIn = false });
    readonly List<string> fired = [];

    /// <summary>
    /// xUnit makes a new instance for every test, so each has its own game, which is shut down
    /// here.
    /// </summary>
    public void Dispose() => game.Dispose();

    [Fact]
    public void A_session_with_purchases_and_a_pause()
    {
        ExpectEvents(game.SignIn, "session_started", "on_matches_received", "on_main_league_received", "on_leagues_received", "playtime_updated");
        Assert.True(Holds("CurrentSoftCurrencyAmount", 50) && Holds("CurrentHardCurrencyAmount", 20) && Holds("UserLevel", 1));
        // Each row has a parameter that holds and one that fails for a new guest. Some types
        // compare text: level "1" holds but "=1" does not, and experience "0" holds but "00" does
        // not. Balances compare numbers, so 20 lies within "19,21" but does not match a bare "20".
        // "Guest" fails because case counts.
        Assert.All(
            new (string Type, string Holds, string Fails)[]
            {
                ("USER_LEVEL", "1", "=1"), ("USER_EXPERIENCE_POINTS", "0", "00"), ("HARD_CURRENCY_BALANCE", "19,21", "20"), ("SOFT_CURRENCY_BALANCE", ">49", ">50"),
                ("CLIENT_VERSION", "=1", "<1"), ("LANGUAGE", "en", "de"), ("LOGIN_TYPE", "guest", "Guest"), ("GROUP_FOR_ABTEST", "t=default", "t=default="),
                ("IS_PURCHASE_PRODUCT_AVAILABLE", "gold_small", "energy_small"),
            },
            test => Assert.Equal((true, false), (GR_EvaluatorFactory.Create(test.Type)!(test.Holds), GR_EvaluatorFactory.Create(test.Type)!(test.Fails))));

        Assert.True(GR_EvaluatorFactory.Create("USER_COMPLETED_TUTORIAL")!(""));

        game.Click("UIHeader/energy/More");
        ExpectEvents(() => game.Click("energy_small/Buy"), "soft_purchase_completed", "soft_purchase_completed_energy_small");
        ShopSession.Collect(game, "+50");
        game.Click("product_hard_currency");
        Assert.False(game.Shows("shop_store_unavailable"));
        game.Click("gold_small/Buy");
        // The purchase counts as completed on the store's approval, so the click on Buy stays
        // outside the expected action.
        ExpectEvents(() => game.Click("store_approve"), "purchase_completed", "purchase_completed_gold_small");
        ShopSession.Collect(game, "+40");
        Assert.True(Holds("LastPurchasedProduct", "gold_small"));

        // Pausing also brings the playtime up to date, which is why the counter is read right
        // after it.
        ExpectEvents(game.Minimise, "application_paused", "playtime_updated");
        var played = RuledActionData.GetCounter(CounterType.TotalPlaytimeSeconds, ofUser: false);
        // So far the game has been running since its installation, so both times agree within two
        // seconds.
        Assert.InRange(played, RuledActionData.SecondsFromInstallation - 2, RuledActionData.SecondsFromInstallation + 2);
        game.Pass(20);
        game.Resume();
        game.Pass(3);
        GR_RuledActions.Instance!.OnMainPageShown();
        game.RestartGame(after: TimeSpan.FromHours(1));
        game.WaitFor<UIMainPage>();
        // Three seconds are played after the pause. The upper bound of 19 shows that the 20
        // seconds in the background are not counted.
        Assert.InRange(RuledActionData.GetCounter(CounterType.TotalPlaytimeSeconds, ofUser: true) - played, 3, 19);
        // The time since installation does include the pause and the hour before the restart: 3600
        // + 20 seconds at the least.
        Assert.InRange(RuledActionData.SecondsFromInstallation, 3620, 3700);
        // The last purchase is forgotten with the restart.
        Assert.False(Holds("LastPurchasedProduct", "gold_small"));
    }

    [Fact]
    public void A_match_from_kick_off_to_the_end()
    {
        game.SignIn();
        var matches = Managers.Get<MatchesManager>()!;
        var next = matches.GetMatches<MatchScheduleData>(sortedByDate: true)[0];
        void SkipTo(DateTime time) => game.Skip(time - DateTimeUtils.GetCurrentTime());
        SkipTo(next.Schedule.StartDateTime.AddSeconds(-5));
        // Five seconds before kick-off a limit of 5 holds and a limit of 4 does not.
        Assert.Equal((true, false), (Holds("AnyMatchIsLiveOrGoingLive", 5), Holds("AnyMatchIsLiveOrGoingLive", 4)));
        // Six seconds carry the game past the kick-off.
        ExpectEvents(() => game.Pass(6), "on_match_started");
        // The day string has the form "day/total", and the part before the slash is the day.
        Assert.True(Holds("CurrentLeagueMatchDayOfMyTeam", int.Parse(next.MatchLeagueDetails.GetLeagueDayString().Split('/')[0])));

        ExpectEvents(() => game.Click("UIFooter/play"), "on_actions_page_shown", "on_actions_page_shown_step_1", "on_actions_page_actions_received");
        Assert.True(Holds("MatchIsLive", null) && Holds("CurrentMatchNotEndedActionsCount", 11) && Holds("HasNoFinalsSpecialDealDataForCurrentMatch", null));
        Assert.False(Holds("CurrentMatchOfMyTeamIsTheFinalOfLeague", new List<object?> { "main" }));
        // The data has to exist before the purchase and the match id can be written to it.
        Run("InitializeFinalsSpecialDealData");
        Run("SetFinalsSpecialDealBought");
        Run("SaveCurrentMatchIdForFinalsSpecialDeal");
        Assert.True(Holds("HasBoughtFinalsSpecialDealForCurrentMatch", null));
        Assert.False(Holds("HasNoFinalsSpecialDealDataForCurrentMatch", null) || Holds("FinalsSpecialDealDataReferToEndedMatch", null));
        // The same condition is asked twice on purpose. It holds at the first reading and not at
        // the second, so evaluating it has a lasting effect.
        Assert.Equal((true, false), (Holds("FinalsSpecialDealMatchIsFinished", null), Holds("FinalsSpecialDealMatchIsFinished", null)));

        var plays = Managers.Get<ActionsManager>()!;
        var play = plays.GetActions().First(running => running.IsActive);
        // The player's club can be either of the two teams, so the rival is whichever has the
        // other id.
        var rival = next.FirstTeamId == PlayerData.UserInfo.TeamId ? next.SecondTeamId : next.FirstTeamId;
        // The club gets a million points in every play, then its rival gets one more in the
        // running play. That leaves exactly one play that the club is losing.
        plays.GetActions<ActionScheduleData>().ForEach(each => each.GetTeam(PlayerData.UserInfo.TeamId)!.SetTeamPoints(1_000_000));
        play.GetTeam(rival)!.SetTeamPoints(1_000_001);
        Assert.True(Holds("CurrentMatchNotEndedLosingActionsOfMyTeamCount", 1));

        // Skips to two seconds after the end, so the last plays and the match finish within one
        // step.
        ExpectEvents(() => SkipTo(next.Schedule.EndDateTime.AddSeconds(2)), "on_match_action_ended", "on_match_ended");
        Assert.True(Holds("FinalsSpecialDealDataReferToEndedMatch", null));
    }

    [Fact]
    public void The_shipped_rows_report_each_level_to_attribution_once()
    {
        game.SignIn();
        // Evaluated again on each call, so it also sees events sent later.
        IEnumerable<string> Levels() => GR_Adjust.Instance!.Service.Events.Select(sent => sent.Name).Where(name => name.StartsWith("level_"));
        game.Switchboard($"give?player={game.PlayerId}&product=xp&amount=100");
        Assert.Equal(["level_2"], Levels());
        game.Switchboard($"give?player={game.PlayerId}&product=xp&amount=400");
        // The second gift brings the experience to 500 and adds level 3. Level 2 must not be
        // reported a second time.
        Assert.Equal(["level_2", "level_3"], Levels());
    }

    [Fact]
    public void Layouts_show_the_guest_tag_and_the_store_notice_by_their_conditions()
    {
        game.SignIn();
        // Takes the gold products out of the sheet, which leaves the store with nothing to sell in
        // that section.
        game.PublishSheet("purchasesList", rows => rows.RemoveAll(row => (string?)row!["shopSection"] == "gold"));
        game.PassUntil(() => Managers.Get<ConfigurationManager>()!.GetLocalVersion() == 1000);
        // The restart lets the shop begin with the published sheet.
        game.RestartGame();
        game.WaitFor<UIMainPage>();
        // Closes the shop again before it returns, so it can be called repeatedly and later steps
        // start from the home page.
        bool ShopShowsNotice()
        {
            game.Click("UIHeader/gold/More");
            game.WaitFor<UIShopPopup>();
            var isShown = game.Shows("shop_store_unavailable");
            game.PressEscape();
            return isShown;
        }

        Assert.True(ShopShowsNotice());
        // The products arrive while the shop is closed.
        game.PublishSheet("purchasesList", _ => { });
        game.Pass(4);
        Assert.False(ShopShowsNotice());

        game.Click("UIHeader/avatar");
        game.Click("settingsButton");
        game.PassUntil(() => game.Shows("options_guest"), 5);
    }

    /// <summary>Replaces the rows with ones that record the events, and checks that each is fired.</summary>
    void ExpectEvents(Action act, params string[] events)
    {
        // Events from an earlier call must not satisfy this one.
        fired.Clear();
        // The rules are replaced only once the configuration is ready, and they stay replaced for
        // the rest of the test.
        game.PassUntil(() => Managers.Get<ConfigurationManager>()!.IsReady);
        // Every name gets a row whose rule passes without parameters, so the recorder runs
        // whenever the event fires. Events without a row go unnoticed, and the order of firing is
        // not checked.
        GR_RuledActions.Instance!.SetupRulesDictionary(events.Select(name => Build("{'PassRule':{}}") with { EventName = name, RuleActions = [new Recorder(name, fired)] }));
        act();
        game.PassUntil(() => events.All(fired.Contains), 10, string.Join(", ", events.Except(fired)));
    }

    /// <summary>
    /// Writes to the list it shares with the test. Its name comes through the constructor, so there
    /// are no parameters to read in Initialize.
    /// </summary>
    sealed class Recorder(string eventName, List<string> fired) : RuleAction
    {
        public void Initialize(Dictionary<string, object?>? parameters) { }

        public void Execute() => fired.Add(eventName);
    }
}
