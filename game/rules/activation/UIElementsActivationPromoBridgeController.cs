/*
 * Delays evaluation until the bridges have delivered their values, so that rules don't run on a
 * half-updated set of replacements. OnCreated registers this object with each bridge, and the
 * bridges call back after reloading.
 */
using Gridora.Engine;

namespace Gridora.Rules;

/// <summary>Evaluates its controllers each time all of its bridges have been reloaded.</summary>
public sealed class UIElementsActivationPromoBridgeController : Component, PromoBridgeListener
{
    public List<UIElementsActivationController> controllers = [];
    public List<UIElementsActivationPromoBridge> promoBridges = [];

    int alreadyReloaded;

    public void OnReloadComponent()
    {
        // With three bridges, the first two calls return here; the third resets the counter for
        // the next round and evaluates.
        if (++alreadyReloaded < promoBridges.Count)
            return;
        alreadyReloaded = 0;
        foreach (var controller in controllers)
            controller.EvaluateRules();
    }

    protected override void OnCreated()
    {
        foreach (var bridge in promoBridges)
            bridge.Setup(this, controllers);
    }
}
