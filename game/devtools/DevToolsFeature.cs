using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.DevTools;

/// <summary>Cheats and the debug overlay. No screen or message leads to them; tests and debuggers call them.</summary>
public sealed class DevToolsFeature : Feature
{
    protected override void AddObjects(Node node) => node.Add<CheatManager>();
}
