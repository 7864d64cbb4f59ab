using Gridora.Tests.Core;

namespace Gridora.Tests.Ui;

/// <summary>A test with the UI running.</summary>
public abstract class UiTest : CoreTest
{
    protected UiTest() => UiHost.Start(Host);

    /// <summary>Shows what the test sees, for people.</summary>
    protected void Shot(string name) => Host.Shot(Path.Combine(Path.GetTempPath(), "ui", name + ".png"));
}
