namespace Gridora.Tests.Economy;

/// <summary>The choices of a <see cref="ScriptedPlayer"/>.</summary>
/// <param name="RaisesMultiplier">Takes the highest multiplier that the energy unlocks, instead of staying at x1.</param>
/// <param name="SpendsGold">Buys energy for the gold that was won, whenever the energy has run out.</param>
/// <param name="IsKeen">
/// Plays to win: buys the starter pack, saves all energy for live plays, takes the highest multiplier that lasts until the match ends,
/// and buys energy to stay above x1.
/// </param>
sealed record PlayStyle(string Name, bool RaisesMultiplier, bool SpendsGold, bool IsKeen = false)
{
    public static readonly PlayStyle[] All =
    [
        new("x1", RaisesMultiplier: false, SpendsGold: false),
        new("x1 and gold", RaisesMultiplier: false, SpendsGold: true),
        new("raising", RaisesMultiplier: true, SpendsGold: false),
        new("raising and gold", RaisesMultiplier: true, SpendsGold: true),
    ];

    public static readonly PlayStyle Keen = new("keen", RaisesMultiplier: true, SpendsGold: true, IsKeen: true);
}
