using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tests.Core;

/// <summary>A test with the game's core running, which can be started again with the same data. A logged error fails it.</summary>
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

    /// <summary>Takes one error that the test expects away.</summary>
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
