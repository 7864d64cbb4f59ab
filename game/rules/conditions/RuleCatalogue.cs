/*
 * Registers, by class name, factories for the conditions that decide whether a rule's action may
 * run. The static constructor goes through the groups once; each registration wraps a delegate in
 * a rule class that fits its parameters: none, one named value, or a number to compare. Game state
 * is read when a rule is evaluated, not when it is registered or parsed. Logic rules such as "And"
 * and "Not" create their children through the instantiator, so conditions can be nested. The pack
 * and deal conditions read the persistence objects that the actions of ActionCatalogue change.
 */
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Tutorial;

namespace Gridora.Rules;

/// <summary>Every condition that the columns "rule" and "suppressionRule" may name.</summary>
public static class RuleCatalogue
{
    static RuleCatalogue()
    {
        AddLogic();
        AddPlayer();
        AddMatches();
        AddPackFamily("EarlySeason", () => GR_RuledActions.Instance?.EarlySeasonPacksPersistence);
        AddPackFamily("MidSeason", () => GR_RuledActions.Instance?.MidSeasonPacksPersistence);
        AddPackFamily("SuperBall", () => GR_RuledActions.Instance?.SuperBallPacksPersistence);
        AddFinalsDeal();
    }

    public static NotAbstractTypesFactory<Rule> Rules { get; } = new();

    /// <summary>
    /// Null both without GR_RuledActions and without stored deal data; the conditions below treat
    /// the two alike.
    /// </summary>
    static FinalsSpecialDealData? Deal => GR_RuledActions.Instance?.FinalsSpecialDealPersistence.Data;

    static void AddLogic()
    {
        // Without children "And" is true, as no result is false, and "Or" is false.
        Rules.Add("And", () => new CompositeRule(results => !results.Contains(false)));
        Rules.Add("Or", () => new CompositeRule(results => results.Contains(true)));
        Rules.Add("Not", () => new Not());
        Rules.Add("AbTestedRule", () => new AbTestedRule());
        Add("PassRule", () => true);
        Add("FailRule", () => false);
    }

    static void AddPlayer()
    {
        Add("CanAffordCurrentAttackCost", () => Managers.Get<SlotsManager>()!.CanAttack(out _));
        Add("IsTutorialInProgress", () => Managers.Get<GR_TutorialManager>()!.IsInProgress);
        Add<string>("PromotionIsActive", offerId => GR_PromoManager.Instance?.IsOfferActive(offerId) ?? false);
        Add<string>("LastPurchasedProduct", id => id == RuledActionData.CurrentPurchasedProductID);
        // Before a purchase id is known the answer is false, and the list is not searched.
        Add<List<string>>("LastPurchasedProductIsContainedInto", ids => RuledActionData.CurrentPurchasedProductID is { } id && ids.Contains(id));
        AddComparison("CurrentHardCurrencyAmount", () => PlayerData.UserWallet.HardCurrency);
        AddComparison("CurrentSoftCurrencyAmount", () => PlayerData.UserWallet.Energy);
        AddComparison("UserLevel", () => PlayerData.UserSkill.Level);
        AddComparison("SecondsFromInstallation", () => RuledActionData.SecondsFromInstallation);
        // "ofUser: false" selects the counter that is not tied to the user, as the suffix of the
        // class name says.
        AddComparison("TotalPlaytimeSeconds_UserIndependent", () => (long)RuledActionData.GetCounter(CounterType.TotalPlaytimeSeconds, ofUser: false));
        AddComparison("WatchedVideoAdsAmount_UserIndependent", () => (long)RuledActionData.GetCounter(CounterType.WatchedVideoAds, ofUser: false));
    }

    static void AddMatches()
    {
        Add("MatchIsLive", () => MatchFacts.CurrentMatch is { IsLive: true });
        Add("MyTeamIsWinningCurrentMatch", MatchFacts.MyTeamIsWinning);
        Add<long>("AnyMatchIsLiveOrGoingLive", MatchFacts.AnyIsLiveOrGoingLive);
        Add<long>("CurrentMatchWillGoLiveWithinSeconds", MatchFacts.WillGoLiveWithin);
        Add<List<string>>("CurrentMatchOfMyTeamIsTheFinalOfLeague", MatchFacts.IsMyFinalOf);
        // Without a main league match the value is -1, so a range that has only a superior end,
        // such as 3, holds then too.
        AddComparison("CurrentLeagueMatchDayOfMyTeam", MatchFacts.LeagueMatchDay);
        AddComparison("CurrentMatchEndedActionsCount", MatchFacts.EndedPlays);
        AddComparison("CurrentMatchNotEndedActionsCount", MatchFacts.NotEndedPlays);
        AddComparison("CurrentMatchNotEndedLosingActionsOfMyTeamCount", MatchFacts.NotEndedLosingPlays);
        // The difference is absolute: trailing by 7 and leading by 7 both compare as 7. Combine it
        // with "MyTeamIsWinningCurrentMatch" to tell them apart.
        AddComparison("CurrentMatchPointsDifference", MatchFacts.PointsDifference);
    }

    static void AddPackFamily(string family, Func<PromoPacksPersistence?> store)
    {
        // Without a store all three conditions of the family are false, so "not activated" written
        // with "Not" holds in that case.
        Add($"HasActivated{family}Packs", () => store() is { IsActivated: true });
        Add($"HasBoughtAll{family}Packs", () => store()?.AreAllProductsBought() ?? false);
        Add($"Is{family}PacksExpired", () => store() is { IsExpired: true });
    }

    static void AddFinalsDeal()
    {
        // These two hold for any current match, not only for the one that the deal was set up for.
        Add("HasActivatedFinalsSpecialDealForCurrentMatch", () => MatchFacts.CurrentMatch is not null && Deal is { OfferActivated: true });
        Add("HasBoughtFinalsSpecialDealForCurrentMatch", () => MatchFacts.CurrentMatch is not null && Deal is { OfferPurchased: true });
        // Holds in three cases: no deal data, no current match, or data for another match. With
        // data for match "a", it is true during "b" and false during "a".
        Add("HasNoFinalsSpecialDealDataForCurrentMatch", () => Deal is not { } deal || MatchFacts.CurrentMatch is not { } match || match.Id != deal.MatchId);
        // A match that is no longer in the list counts as ended, like a finished one. Without deal
        // data the condition is false.
        Add("FinalsSpecialDealDataReferToEndedMatch", () =>
            Deal is { } deal && MatchFacts.Matches.GetMatches().Find(match => match.Id == deal.MatchId) is null or { HasFinished: true });
        // The method runs at each evaluation, even inside an "And" or "Or" whose result is already
        // settled, because composites evaluate every child.
        Add("FinalsSpecialDealMatchIsFinished", FinalsSpecialDealPersistence.ConsumeSavedMatchId);
    }

    static void Add(string className, Func<bool> condition) => Rules.Add(className, () => new NoParametersRule(condition));

    /// <summary>
    /// A new rule is built per call because Initialize stores the parameter in the object; the
    /// delegate is shared, so it should keep no state of its own.
    /// </summary>
    static void Add<T>(string className, Func<T, bool> condition) => Rules.Add(className, () => new OneParameterNamedValueRule<T>(condition));

    /// <summary>
    /// The function is passed on uncalled, so the comparison uses the number at the time of
    /// evaluation.
    /// </summary>
    static void AddComparison(string className, Func<long> currentValue) => Rules.Add(className, () => new RangeComparisonRule(currentValue));
}
