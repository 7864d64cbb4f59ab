namespace Gridora.Tests;

/// <summary>
/// The tests that use the engine's static state. They run alone, because they check the log, to which any other test may write.
/// </summary>
[CollectionDefinition("host", DisableParallelization = true)]
public sealed class HostCollection;
