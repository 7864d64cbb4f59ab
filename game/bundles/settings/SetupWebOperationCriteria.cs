namespace Gridora.Bundles;

/// <summary>How often a failed manifest set-up is tried. The timeout counts from the first attempt.</summary>
public sealed record SetupWebOperationCriteria(int MaxAttempts = 3, float TimeoutInSeconds = 5);
