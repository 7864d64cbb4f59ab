using System.Numerics;

namespace Gridora.Promotions;

/// <summary>An offer's box in the flow simulator.</summary>
public sealed class SimulationNode(OfferConfig offerRef)
{
    public OfferConfig OfferRef => offerRef;

    public List<TriggerConfig> TriggerConfigs { get; private set; } = [];

    /// <summary>Null if the engine did not load the offer.</summary>
    public Offer? Offer => PromoSystem.Instance.GetOffer(offerRef.OfferName);

    /// <summary>The top left corner, y down.</summary>
    public Vector2 Position { get; set; }

    public void Refresh() => TriggerConfigs = [.. offerRef.GetTriggerConfigs()];

    /// <summary>One line for each trigger of the live offer.</summary>
    public IEnumerable<string> DescribeTriggers() => (Offer?.GetTriggers() ?? []).Select(trigger => trigger is TriggerOnEvent onEvent
        ? $"{trigger.Config.TriggerName} (evtCount: {onEvent.Count} | activations: {trigger.NumActivations} )"
        : $"{trigger.Config.TriggerName} (time: {trigger.TimeOfNextActivation()} )");
}
