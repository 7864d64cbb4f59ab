/*
 * Carries one value from a displayed offer into the parameter replacements of activation
 * controllers. Setup connects the listener and controllers, ApplySetOperation stores the value,
 * and ReloadComponent then hands it on.
 */
using Gridora.Promotions;
using Gridora.Ui;

namespace Gridora.Rules;

/// <summary>Passes a value of the displayed offer to activation conditions whose parameter is <see cref="keyName"/>.</summary>
public sealed class UIElementsActivationPromoBridge : ReloadableComponent, IPromoSetTarget
{
    public string keyName = "";

    readonly List<PromoBridgeListener> listeners = [];
    List<UIElementsActivationController> controllers = [];
    string value = "";

    public void SetValue(string text) => value = text;

    public void Setup(PromoBridgeListener listener, List<UIElementsActivationController> targets)
    {
        // The target list is replaced by the latest call, while listeners accumulate.
        controllers = targets;
        listeners.Add(listener);
    }

    public bool ApplySetOperation(string methodName, object argument)
    {
        // Only a string for SetValue is taken; false tells the caller that nothing was set.
        if (methodName != nameof(SetValue) || argument is not string text)
            return false;
        SetValue(text);
        return true;
    }

    public override void ReloadComponent()
    {
        // With an empty value, the controllers keep the replacement they had before.
        if (value.Length > 0)
            foreach (var controller in controllers)
                controller.SetParameterReplacement(keyName, value);
        IsReady = true;
        // Listeners come last because they may evaluate the rules at once, which must already see
        // the new replacement.
        foreach (var listener in listeners)
            listener.OnReloadComponent();
    }
}
