namespace Gridora.MatchPlay;

/// <summary>One choice of the multiplier button.</summary>
/// <param name="MinEnergy">The energy that the wallet must hold for it to be offered.</param>
/// <param name="Multiplier">The energy that one spin costs.</param>
public sealed record EnergyMultiplierData(uint MinEnergy = 0, uint Multiplier = 1);
