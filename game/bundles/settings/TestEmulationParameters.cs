namespace Gridora.Bundles;

/// <summary>Artificial delays in seconds, to try out screens with slow content.</summary>
public sealed record TestEmulationParameters(bool EnableTestEmulation = false, float NetworkDelayPerPackage = 0, float DiskDelayPerBundle = 0);
