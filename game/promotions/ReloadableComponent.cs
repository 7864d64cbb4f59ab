using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>A piece of what shows an offer. It is given its data first, and shows them when it is reloaded.</summary>
public abstract class ReloadableComponent : Component
{
    /// <summary>Its data are part of the layout: it need not wait for others.</summary>
    public bool runWhenEnabled;

    /// <summary>Whether it shows all that it was given.</summary>
    public bool IsReady { get; protected set; }

    public abstract void ReloadComponent();

    protected override void OnEnabled()
    {
        if (runWhenEnabled)
            ReloadComponent();
    }
}
