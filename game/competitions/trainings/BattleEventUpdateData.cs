namespace Gridora.Competitions;

/// <summary>A status update of a training: it continues, or has ended for the player.</summary>
public sealed record BattleEventUpdateData(string EventId, bool IsEnded);
