using Gridora.Core;

namespace Gridora.Tests.Session;

[Collection("host")]
public sealed class ModulesTest
{
    /// <summary>A module whose manager no feature creates raises no error: it just never starts.</summary>
    [Fact]
    public void No_module_waits_for_a_manager_on_the_home_page()
    {
        using var game = new GameHost(GameHostOptions.Everything with { PaintsEveryFrame = false });
        Assert.Equal([], DependantModuleManagers.Waiting.Select(module => module.Node.Path));
    }
}
