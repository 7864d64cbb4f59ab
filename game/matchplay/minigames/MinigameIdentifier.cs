using Varnu.Slot;

namespace Gridora.MatchPlay;

/// <summary>Identifies a minigame that was won. Two identifiers of the same kind are equal, whatever their ids.</summary>
public sealed record MinigameIdentifier(MinigameOutcome.OutcomeOneofCase Type, string ID = "")
{
    public bool Equals(MinigameIdentifier? other) => other?.Type == Type;

    public override int GetHashCode() => (int)Type;

    public override string ToString() => $"MinigameIdentifier:\nType: {Type}, ID: {ID}";
}
