/*
 * Supplies the debug overlay as a screen sample, opened through a factory when needed.
 */
using Gridora.DevTools;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.DevTools;

sealed class DevToolsSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples => [new(nameof(UIDebugInfo), () => UIWrapper.OpenSharedObject<UIDebugInfo>())];
}
