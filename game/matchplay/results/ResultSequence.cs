using Gridora.Engine;

namespace Gridora.MatchPlay;

/// <summary>An animation of a result card, and the second at which it gives the outcome away.</summary>
[Data]
public sealed record ResultSequence(Clip Clip, float OutcomeAt);
