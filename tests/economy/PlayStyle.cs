namespace Gridora.Tests.Economy;

/// <summary>The choices of a <see cref="ScriptedPlayer"/>.</summary>
/// <param name="RaisesMultiplier">Takes the highest multiplier that the energy unlocks, instead of staying at x1.</param>
/// <param name="SpendsGold">Buys energy for the gold that was won, whenever the energy has run out.</param>
sealed record PlayStyle(string Name, bool RaisesMultiplier, bool SpendsGold)
{
    public static readonly PlayStyle[] All =
    [
        new("x1", RaisesMultiplier: false, SpendsGold: false),
        new("x1 and gold", RaisesMultiplier: false, SpendsGold: true),
        new("raising", RaisesMultiplier: true, SpendsGold: false),
        new("raising and gold", RaisesMultiplier: true, SpendsGold: true),
    ];
}
