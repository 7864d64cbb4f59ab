using Gridora.Tests.Core;

namespace Gridora.Tests.Ui;

/// <summary>Base class for tests that run the UI.</summary>
public abstract class UiTest : CoreTest
{
    protected UiTest() => UiHost.Start(Host);
}
