using Gridora.Tests.Core;

namespace Gridora.Tests.Ui;

/// <summary>Base class for tests that run the UI.</summary>
public abstract class UiTest : CoreTest
{
    protected UiTest() => UiHost.Start(Host);

    /// <summary>Saves a screenshot to the temp folder for visual review.</summary>
    protected void Shot(string name) => Host.Shot(Path.Combine(Path.GetTempPath(), "ui", name + ".png"));
}
