using Varnu.Slot;

namespace Gridora.Server;

/// <summary>A spin that has been accepted and drawn. <see cref="SpinDrawn"/> handlers may change what it pays.</summary>
sealed class Spin
{
    public required Player Player { get; init; }
    public required ISpinTarget Target { get; init; }
    public required SpinOutcome Outcome { get; init; }
    public required int Multiplier { get; init; }

    /// <summary>What the player is shown: the cards, the reward lines and a minigame, if any.</summary>
    public Cards Cards { get; } = new();

    /// <summary>What the target receives.</summary>
    public int Yards { get; set; }

    /// <summary>What the wallet receives.</summary>
    public List<(string Product, int Amount)> Goods { get; } = [];
}
