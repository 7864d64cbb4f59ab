using Gridora.Engine;

namespace Gridora.Tests.Engine;

/// <summary>A test with a host of its own. Hosts can't run side by side, and a logged error fails the test.</summary>
[Collection("host")]
public abstract class EngineTest : IDisposable
{
    protected HeadlessHost Host { get; } = new();

    /// <summary>Errors that the test expects; it takes them away with <see cref="Log.ClearErrors"/>.</summary>
    public void Dispose()
    {
        var errors = Log.Errors;
        Host.Dispose();
        Assert.Empty(errors);
        GC.SuppressFinalize(this);
    }
}
