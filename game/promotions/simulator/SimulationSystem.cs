namespace Gridora.Promotions;

/// <summary>The model of the flow simulator: the chosen offers, and how their triggers are connected by events.</summary>
public sealed class SimulationSystem(params OfferConfig[] offers)
{
    public List<SimulationNode> Nodes { get; } = [];

    public List<SimulationLink> LinkedTriggers { get; private set; } = [];

    /// <summary>Every event that a trigger publishes or activates on, in the order first seen.</summary>
    public List<string> KnownEvents { get; private set; } = [];

    public SimulationNode? SelectedNode { get; set; }

    /// <summary>Loads the offers that the engine does not have yet.</summary>
    public void Initialize(PromoSystem system)
    {
        system.LoadStateWithConfiguration(offers);
        Nodes.AddRange(offers[Nodes.Count..].Select(offer => new SimulationNode(offer)));
    }

    public void Refresh()
    {
        Nodes.ForEach(node => node.Refresh());
        LinkedTriggers =
        [
            .. from start in Nodes
               from end in Nodes
               from publisher in start.TriggerConfigs
               from listener in end.TriggerConfigs.OfType<TriggerOnEventConfig>()
               let events = publisher.OnActivateEvents.FindAll(listener.ActivationEventInfo.EventsNames.Contains)
               where events.Count > 0
               select new SimulationLink(start, publisher, end, listener, events),
        ];
        KnownEvents = [.. Nodes.SelectMany(node => node.TriggerConfigs).SelectMany(EventsOf).Distinct()];
    }

    static IEnumerable<string> EventsOf(TriggerConfig trigger) =>
        trigger.OnActivateEvents.Concat((trigger as TriggerOnEventConfig)?.ActivationEventInfo.EventsNames ?? []);
}
