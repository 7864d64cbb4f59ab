namespace Gridora.Shop;

/// <summary>The icons for purchases from these amounts upwards.</summary>
public sealed record PurchaseIconTierData(uint EnergyThreshold, uint HardThreshold, uint ExpThreshold, string EnergyIcon, string HardIcon, string ExpIcon);
