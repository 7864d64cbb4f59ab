namespace Gridora.MatchPlay;

/// <summary>What a pin shows. <paramref name="PlayingHome"/> means the left side; a rank of 0 shows no badge.</summary>
public readonly record struct PinContent(
    string PlayerId, string TeamId, string Name, uint Score, bool HasBall = false, bool PlayingHome = true, uint Rank = 0);
