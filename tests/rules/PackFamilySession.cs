/*
 * Takes one pack family from its start through a purchase, a restart and its expiry, and then into
 * the family that follows. The state is checked on two sides: the persistence objects of
 * GR_RuledActions and what the shop shows. OpenPacks is the shared way into the shop, and the
 * match calendar, shortened to three minutes a match day, sets the pace.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.Promotions;
using Gridora.Rules;
using Gridora.Shop;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Rules;

/// <summary>The shipped rows start a pack family, record a purchase, reset the family when its time is up, and start the next one.</summary>
public sealed class PackFamilySession : SessionScript
{
    protected override GameHostOptions Options => new() { Offers = true, MatchDay = TimeSpan.FromMinutes(3) };

    static GR_RuledActions Rules => GR_RuledActions.Instance!;

    protected override void Play(GameHost game)
    {
        game.WaitFor<UIPromoPopup>(10);
        game.PressEscape();
        Assert.Equal(["EarlySeasonPacks"], ActiveOffers());
        // Single throws unless exactly one match falls on this league day. The end of that match
        // is the end of the first family.
        var lastMatch = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>().Single(match => match.MatchLeagueDetails.GetLeagueDayString() == "3/9");
        Assert.Equal(UnixTimeHelper.ToUnixTimestamp(lastMatch.Schedule.EndDateTime), Rules.EarlySeasonPacksPersistence.Data!.EndPromoTimestamp);
        OpenPacks(game);
        game.Checkpoint("packs");
        game.Click("Motivation/Buy");
        game.Click("store_approve");
        game.WaitFor<UIAcquisitionPopup>();

        game.RestartGame();
        game.WaitFor<UIMainPage>();
        // Read after the restart, so the purchase must have outlived the running game.
        Assert.Equal([PromoPacksOfferProductType.Motivation], Enum.GetValues<PromoPacksOfferProductType>().Where(Rules.EarlySeasonPacksPersistence.IsProductBought));
        game.Skip(lastMatch.Schedule.EndDateTime.AddSeconds(-20) - DateTimeUtils.GetCurrentTime());
        OpenPacks(game);
        game.Checkpoint("ending");
        Assert.False(game.CanClick("Motivation/Buy"));

        // The skip stopped 20 seconds before the end, so 25 seconds are enough to see the data
        // cleared.
        game.PassUntil(() => Rules.EarlySeasonPacksPersistence.Data is null, 25);
        game.Checkpoint("reset");
        Assert.Empty(ActiveOffers());
        Assert.False(game.Shows("shop_packs"));

        game.PassUntil(() => Rules.MidSeasonPacksPersistence.IsActivated, 180);
        Assert.Equal(["MidSeasonPacks"], ActiveOffers());

        // Marking the other packs as bought leaves Motivation as the last one, so buying it must
        // also remove the shop_new mark.
        foreach (var type in Enum.GetValues<PromoPacksOfferProductType>().Where(type => type != PromoPacksOfferProductType.Motivation))
            Rules.MidSeasonPacksPersistence.SetProductAsBought(type);
        OpenPacks(game);
        Assert.True(game.Shows("shop_new"));
        game.Click("Motivation/Buy");
        game.Click("store_approve");
        game.WaitFor<UIAcquisitionPopup>();
        Assert.False(game.Shows("shop_new"));
    }

    static IEnumerable<string> ActiveOffers() => PromoManager.GetActiveOfferIds().Where(id => id.EndsWith("Packs"));

    static void OpenPacks(GameHost game)
    {
        // Popups may be stacked or arrive late, so it waits two seconds, then closes one per
        // second until none is left to cover the header.
        for (game.Pass(2); UIWrapper.CurrentPopup is not null; game.Pass(1))
            game.PressEscape();
        game.Click("UIHeader/energy/More");
        game.Click("shop_packs");
    }
}
