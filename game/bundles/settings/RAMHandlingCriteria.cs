namespace Gridora.Bundles;

/// <summary>When the memory of released bundles is freed.</summary>
/// <param name="MemoryBudget">In megabytes of the whole application.</param>
public sealed record RAMHandlingCriteria(UnloadingCriteria UnloadingCriteria = UnloadingCriteria.Always, int MemoryBudget = 0);
