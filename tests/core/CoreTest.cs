using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tests.Core;

/// <summary>
/// Base class for tests that run the game's core, which can be restarted on the same data. A logged error fails the test.
/// </summary>
[Collection("host")]
public abstract class CoreTest : IDisposable
{
    readonly DirectoryInfo data = Directory.CreateTempSubdirectory("core-");

    protected CoreTest() => Host = Start();

    protected HeadlessHost Host { get; private set; }

    protected string Data => data.FullName;

    protected void Restart()
    {
        End();
        Host = Start();
    }

    /// <summary>Asserts that exactly one error was logged and that it contains the text, then clears it.</summary>
    protected static void ExpectError(string part)
    {
        Assert.Contains(part, Assert.Single(Log.Errors));
        Log.ClearErrors();
    }

    protected static T Make<T>(Action<T>? set = null) where T : Component, new() => Node.Make(typeof(T).Name).Add(set);

    public virtual void Dispose()
    {
        End();
        data.Delete(true);
        GC.SuppressFinalize(this);
    }

    HeadlessHost Start() => new(before: CoreHooks.Register, data: Data);

    void End()
    {
        Host.Quit();
        var errors = Log.Errors;
        Host.Dispose();
        Assert.True(errors.Count == 0, string.Join("\n", errors));
    }
}
