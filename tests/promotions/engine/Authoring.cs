/*
 * Builds triggers, offers and decision trees in one call each, so that promotion tests state only
 * what matters to them. The results are plain configuration objects that the caller may still
 * change.
 */
using Gridora.Promotions;

namespace Gridora.Tests.Promotions;

/// <summary>Short forms of campaign data.</summary>
static class Authoring
{
    /// <summary>
    /// With several names, all of the events are needed for activation, not just one.
    /// </summary>
    public static TriggerOnEventConfig On(params string[] events) => new() { ActivationEventInfo = MultiTriggerEventInfo.AllOf(events) };

    public static TriggerOnDeltaTimeConfig After(int seconds) => new() { DeltaTime = seconds };

    public static TriggerOnDateConfig At(params long[] dates) => new() { ActivationDates = dates };

    /// <summary>
    /// Changes the given trigger and returns the same instance, typed as the base class, so it
    /// belongs at the end of a chain.
    /// </summary>
    public static TriggerConfig Named(this TriggerConfig trigger, string name, params string[] publishes)
    {
        (trigger.TriggerName, trigger.OnActivateEvents) = (name, [.. publishes]);
        return trigger;
    }

    /// <summary>An automatic offer with one display, whose set "title" is the offer's name.</summary>
    public static OfferConfig Shown(string name, DisplayType type, Action<OfferConfig>? set = null)
    {
        var offer = new OfferConfig
        {
            Name = name,
            IsAuto = true,
            DisplayConfigs = [new() { Type = type, AssetPath = "Offers/Card.layout", SetsData = { ["title"] = name } }],
        };
        // Runs last, so a caller can override the defaults, such as IsAuto, or reach into
        // DisplayConfigs[0]. The title keeps the name argument even if the offer is renamed here.
        set?.Invoke(offer);
        return offer;
    }

    /// <summary>Sets a property to whether game value 1 is at least 5.</summary>
    public static DataAccess FromLevelFive(string property, string? frozenAs = null) => new()
    {
        PropertyName = property,
        RootNode = new()
        {
            MethodId = 1,
            Entries = [new() { UserPropertyInfo = new IntUserPropertyInfo(5, int.MaxValue), Value = true }],
            Value = false,
            PersistenceKey = frozenAs,
            PersistenceResetEvents = ["thaw"],
        },
    };
}
