using Gridora.Engine;

namespace Gridora.Tests.Engine;

/// <summary>Base class for tests with their own headless host. Hosts cannot run in parallel, and a logged error fails the test.</summary>
[Collection("host")]
public abstract class EngineTest : IDisposable
{
    protected HeadlessHost Host { get; } = new();

    /// <summary>A test that expects errors must clear them with <see cref="Log.ClearErrors"/>.</summary>
    public void Dispose()
    {
        var errors = Log.Errors;
        Host.Dispose();
        Assert.Empty(errors);
        GC.SuppressFinalize(this);
    }
}
