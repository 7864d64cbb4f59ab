/*
 * Checks which offer a cyclic table shows as offers start and end, for the popup and the shop
 * variant. Table builds a table under its own manager, Load supplies offers of the one display
 * type it accepts, and published events then start and end them by name. The assertions pair the
 * offer on show with the offers still active, since an ended offer may stay while it has the
 * focus.
 */
using Gridora.Engine;
using Gridora.Promotions;
using static Gridora.Tests.Promotions.Authoring;

namespace Gridora.Tests.Promotions;

public sealed class CyclicTablesTest : PromoEngineTest
{
    static readonly DisplayType type = new(20);

    protected override Template Layout { get; } = Template.Of("Card", _ => { });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_page_kept_in_focus_goes_with_its_offer_once_another_page_has_replaced_it(bool isPopup)
    {
        SimpleCyclicTable table = isPopup ? Table<PopupCyclicTable>() : Table<ShopCyclicTable>(made => made.showsAutoDisplays = true);
        // Gives an offer its own start and end events, such as start_a and end_a, and lets its
        // page outlive the offer while in focus. Priorities run from 0 for "a" to 3 for "d".
        OfferConfig Kept(string name, int priority) => Shown(name, type, offer =>
        {
            offer.DisplayConfigs[0].KeepInFocusIfDeactivatedWhileOnFocus = TernaryBoolean.Yes;
            (offer.OfferPriority, offer.StartTriggerConfig, offer.KillTriggerConfig) = (priority, On("start_" + name), On("end_" + name));
        });
        var offers = new[] { "a", "b", "c", "d" }.Select((name, i) => Kept(name, i)).ToArray();
        Load(offers);
        string Current() => table.CurrentOffer!.Config.OfferId;
        // By the time "a" ends, "b" has taken the focus, so nothing keeps "a" and it leaves the
        // active list.
        Publish("start_a start_b end_a");
        Assert.Equal(("b", "b"), (Current(), string.Join(' ', Active)));

        Publish("start_c start_d");
        Assert.Equal("d", Current());
        // Moves the focus from "d" back to "b" by hand, so that "d" goes at once when it ends.
        Assert.True(table.ShowOffer(PromoSystem.Instance.GetOffer("b")!));
        Publish("end_d");
        Assert.Equal(("b", "c b"), (Current(), string.Join(' ', Active)));
        // Leaves "b" before it ends; with two pages left, the previous one is "c", which must then
        // remain alone.
        table.ShowPreviousOffer();
        Publish("end_b");
        Assert.Equal(("c", "c"), (Current(), string.Join(' ', Active)));
    }

    [Fact]
    public void Only_an_unseen_offer_takes_over_and_the_table_closes_with_its_last_offer()
    {
        var table = Table<PopupCyclicTable>();
        Load(
            Shown("a", type, offer => offer.KillTriggerConfig = On("end_a")),
            Shown("b", type, offer => (offer.StartTriggerConfig, offer.KillTriggerConfig) = (On("start_b"), On("end_b"))));
        (string?, int, bool) State() => (table.CurrentOffer?.Config.OfferId, table.GetOrderedLayoutsToShow().Count, table.IsShowingDisplay);
        Assert.Equal(("a", 1, true), State());

        Publish("start_b");
        // "a" has already been seen, so reporting it ready again must not take the table away from
        // "b".
        PromoManager.SetIsReady(true, "a");
        Assert.Equal(("b", 2, true), State());
        Publish("end_b");
        Assert.Equal(("a", 1, true), State());
        Publish("end_a");
        Assert.Equal((null, 0, false), State());
    }

    static T Table<T>(Action<T>? set = null) where T : SimpleCyclicTable, new()
    {
        var manager = Make<GR_CyclicTableManager>();
        // Ties the two together: the manager gets the table, and the table uses the manager's node
        // as its container. The type must match the one given to Shown. The optional set runs last
        // and can override these values.
        return manager.Node.Add<T>(made =>
        {
            (manager.cyclicTableComponent, made.displayTypes, made.ActiveOffersContainer) = (made, [type], manager.Node);
            set?.Invoke(made);
        });
    }
}
