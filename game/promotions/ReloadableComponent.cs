using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>A part of an offer's view. It is given its data first, and displays it when reloaded.</summary>
public abstract class ReloadableComponent : Component
{
    /// <summary>Reloads as soon as it is enabled, for components whose data is set by the layout.</summary>
    public bool runWhenEnabled;

    /// <summary>Whether all of its data is displayed.</summary>
    public bool IsReady { get; protected set; }

    public abstract void ReloadComponent();

    protected override void OnEnabled()
    {
        if (runWhenEnabled)
            ReloadComponent();
    }
}
