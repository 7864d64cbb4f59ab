/*
 * Connects a button's five events to virtual handlers that do nothing until a subclass overrides
 * them. The connection is made in OnCreated, so a subclass that overrides it must call the base
 * method.
 */
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Base class for components that react to a button's events.</summary>
public abstract class UIExtendedButtonListener : Component
{
    public UIExtendedButton? button;

    protected override void OnCreated()
    {
        // The button must be assigned before this runs, since one set later is not subscribed to.
        if (button is null)
            return;
        button.OnInteractableChangedEvent += OnInteractableChangedEvent;
        button.OnStartPressEvent += OnStartPressEvent;
        button.OnStartReleaseEvent += OnStartReleaseEvent;
        button.OnResetEvent += OnResetEvent;
        button.OnHoverEvent += OnHoverEvent;
    }

    protected virtual void OnInteractableChangedEvent(UIExtendedButton changed) { }

    protected virtual void OnStartPressEvent(UIExtendedButton pressed) { }

    protected virtual void OnStartReleaseEvent(UIExtendedButton released) { }

    protected virtual void OnResetEvent(UIExtendedButton reset) { }

    protected virtual void OnHoverEvent(UIExtendedButton hovered) { }
}
