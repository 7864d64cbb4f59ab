/*
 * Plays through the finals deal from its first appearance to its end. ReachTheFinal moves the
 * season to the day of the final while Boost keeps the player's club winning. The script then
 * checks that the offer starts shortly before kick-off, stays during the match, ends on purchase,
 * and that its stored data lasts until the match is over. Holds evaluates the rule conditions by
 * name against the running game. The order matters throughout, because every step relies on the
 * server time reached by the one before.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Rules;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Tests.Shop;
using Gridora.Ui;
using static Gridora.Tests.Rules.RuleRows;

namespace Gridora.Tests.Rules;

/// <summary>The player's club reaches the cup final, and the deal lasts for that match.</summary>
public sealed class FinalsDealSession : SessionScript
{
    /// <summary>
    /// The host and the skips below share this length, so a quarter of a day is 30 seconds and a
    /// third is 40.
    /// </summary>
    static readonly TimeSpan matchDay = TimeSpan.FromSeconds(120);

    protected override GameHostOptions Options => new() { MatchDay = matchDay, Offers = true };

    static bool IsActive => GR_PromoManager.Instance!.IsOfferActive("FinalsDeal");

    protected override void Play(GameHost game)
    {
        ReachTheFinal(game);
        game.RestartGame();
        game.WaitFor<Gridora.Home.UIMainPage>();
        game.Pass(3);
        UIWrapper.CloseAllPopups();
        // The final is still too far off for the deal to start.
        Assert.False(IsActive);

        // Sorted by date, the first scheduled match is the final.
        var final = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true)[0];
        game.Skip(final.Schedule.StartDateTime.AddSeconds(-10) - DateTimeUtils.GetCurrentTime());
        game.Click("UIFooter/play");
        game.WaitFor<UIPromoPopup>();
        game.Checkpoint("deal");
        // Between 1 and 10 seconds remain until kick-off, so the longer limit holds and the
        // shorter one does not.
        Assert.Equal((true, false), (Holds("CurrentMatchWillGoLiveWithinSeconds", 10), Holds("CurrentMatchWillGoLiveWithinSeconds", 1)));
        game.Click("UIPromoPopup/Close");

        // The lead makes the club the winner and the points difference other than zero, as the
        // conditions below expect.
        Boost(game);
        game.PassUntil(() => Holds("CurrentMatchEndedActionsCount", 2));
        // The method is called by its number and returns an untyped value, so it is compared with
        // true.
        Assert.Equal(true, new GR_DataAccessDelegate().Execute((int)GR_DataAccessDelegate.Method.IsInLiveFinalMatch, []));
        Assert.True(Holds("MyTeamIsWinningCurrentMatch", null));
        Assert.False(Holds("CurrentMatchPointsDifference", 0));

        game.PressEscape();
        game.PassUntil(() => game.CanClick("FinalsDealBanner/Buy"));
        game.Checkpoint("home");
        // The banner counts down to the end of the final. One second of tolerance covers the
        // rounding of its text and the time between the two readings.
        Assert.Equal((final.Schedule.EndDateTime - DateTimeUtils.GetCurrentTime()).TotalSeconds, TimeSpan.Parse(game.Text("FinalsDealBanner/Timer")).TotalSeconds, tolerance: 1);
        game.Click("FinalsDealBanner/Buy");
        game.Click("store_approve");
        ShopSession.Collect(game, "+300 +455 +100");
        Assert.False(IsActive);

        // Buying ends the offer but not its record, which still names the match and the purchase.
        // It is cleared once the match has ended.
        var deal = GR_RuledActions.Instance!.FinalsSpecialDealPersistence;
        Assert.Equal((final.Id, true), (deal.Data!.MatchId, deal.Data.OfferPurchased));
        game.Skip(final.Schedule.EndDateTime.AddSeconds(2) - DateTimeUtils.GetCurrentTime());
        game.PassUntil(() => deal.Data is null);

        // Another account's login also clears the deal's data, but leaves this account's offer active.
        GR_PromoEvents.TriggerStartEvent("FinalsDeal");
        Assert.True(IsActive);
        // With no deal data left, opening the play page has to end the offer.
        game.Skip(matchDay / 3);
        game.Pass(2);
        UIWrapper.CloseAllPopups();
        game.Click("UIFooter/play");
        game.PassUntil(() => !IsActive);
    }

    /// <summary>Lets the season run to the day of the final, and the player's club win its way there.</summary>
    static void ReachTheFinal(GameHost game)
    {
        var team = PlayerData.UserInfo.TeamId;
        game.OnServer(world =>
        {
            // Takes the last entrant's place if the club is not in the cup, which keeps the number
            // of entrants unchanged.
            var entrants = Cups.Find(world, 9)!.Entrants;
            if (!entrants.Contains(team))
                entrants[^1] = team;
        });
        // Moves on a quarter of a match day at a time and boosts after every step, so that no
        // match passes without the lead. The day is read from the server after each step, and the
        // loop ends at day 11.
        for (var day = 0; day < 11; day = game.OnServer(world => Seasons.Now(world).Day))
        {
            game.Skip(matchDay / 4);
            Boost(game);
        }
    }

    /// <summary>Gives the player's club the lead in every play of its match of the day.</summary>
    static void Boost(GameHost game) => game.OnServer(world =>
    {
        var team = PlayerData.UserInfo.TeamId;
        var match = world.Records.Get<Match>(world.Records.Get<Club>(team).Match!);
        // Picks the club's side by whether it plays at home. A side that already has a million
        // yards is left alone, so repeated calls do not pile up runners.
        foreach (var side in match.Plays.Select(play => play.Of(match.Fixture.Home == team)))
            if (side.Yards < 1_000_000)
                side.Runners.Add(new() { Id = game.PlayerId, Name = "", Yards = 1_000_000 });
    });
}
