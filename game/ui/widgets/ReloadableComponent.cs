using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A part of a view, such as an offer's. It is given its data first, and displays it when reloaded.</summary>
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
