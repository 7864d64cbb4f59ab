namespace Gridora.Promotions;

/// <summary>The events that one trigger publishes and another one listens to.</summary>
public sealed record SimulationLink(
    SimulationNode StartNode, TriggerConfig StartTrigger, SimulationNode EndNode, TriggerOnEventConfig EndTrigger, List<string> MatchedEvents);
