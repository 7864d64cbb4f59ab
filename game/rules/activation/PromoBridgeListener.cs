namespace Gridora.Rules;

/// <summary>Is notified whenever a <see cref="UIElementsActivationPromoBridge"/> has been reloaded.</summary>
public interface PromoBridgeListener
{
    void OnReloadComponent();
}
