/*
 * Follows one cyclic table through the life of two offers that trigger events start and end. State
 * gathers the current offer, the number of layouts and the visibility, and is compared after each
 * step: a alone, then b in front of a, then a again, then nothing.
 */
using Gridora.Engine;
using Gridora.Promotions;
using static Gridora.Tests.Promotions.Authoring;

namespace Gridora.Tests.Promotions;

public sealed class PopupCyclicTableTest : PromoEngineTest
{
    static readonly DisplayType type = new(20);

    protected override Template Layout { get; } = Template.Of("Card", _ => { });

    [Fact]
    public void Only_an_unseen_offer_takes_over_and_the_table_closes_with_its_last_offer()
    {
        var manager = Make<GR_CyclicTableManager>();
        // The table and its manager refer to each other, and both must be linked before Load
        // brings in offers.
        var table = manager.Node.Add<PopupCyclicTable>(made =>
            (manager.cyclicTableComponent, made.displayTypes, made.ActiveOffersContainer) = (made, [type], manager.Node));
        Load(
            Shown("a", type, offer => offer.KillTriggerConfig = On("end_a")),
            Shown("b", type, offer => (offer.StartTriggerConfig, offer.KillTriggerConfig) = (On("start_b"), On("end_b"))));
        (string?, int, bool) State() => (table.CurrentOffer?.Config.OfferId, table.GetOrderedLayoutsToShow().Count, table.IsShowingDisplay);
        Assert.Equal(("a", 1, true), State());

        Publish("start_b");
        // The ready signal names a, yet the newcomer b must be the one on show.
        PromoManager.SetIsReady(true, "a");
        Assert.Equal(("b", 2, true), State());
        Publish("end_b");
        Assert.Equal(("a", 1, true), State());
        Publish("end_a");
        Assert.Equal((null, 0, false), State());
    }
}
