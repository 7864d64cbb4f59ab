namespace Gridora.Platform;

/// <summary>The outcomes of a payment that the player can choose in the simulated store.</summary>
public enum StoreChoice { Cancel, Approve, Fail, Pending }
