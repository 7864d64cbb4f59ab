using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Passes the pointer events on a row to its button, which then reacts as if it had been hit. Other controls in the row keep their own
/// events. Add it with <see cref="Buttons.CoversRow{T}"/>.
/// </summary>
public sealed class RowHitArea : Component, IPointerClick, IPointerDown, IPointerUp, IPointerExit, IPointerHover, IPointerCursor
{
    /// <summary>The buttons and toggles that may own the row. The first one that is shown does.</summary>
    public List<Component> controls = [];

    Component? pressed;
    Component? hovered;

    public bool ShowsHand => Owner is not (null or IPointerCursor { ShowsHand: false });

    Component? Owner => controls.Find(control => control.IsOn);

    public void OnPointerDown(PointerEvent pointer)
    {
        pressed = Owner;
        (pressed as IPointerDown)?.OnPointerDown(pointer);
    }

    public void OnPointerUp(PointerEvent pointer) => (pressed as IPointerUp)?.OnPointerUp(pointer);

    public void OnPointerExit(PointerEvent pointer) => (pressed as IPointerExit)?.OnPointerExit(pointer);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pressed == Owner)
            (pressed as IPointerClick)?.OnPointerClick(pointer);
    }

    public void OnPointerHover(bool isOver)
    {
        (hovered as IPointerHover)?.OnPointerHover(false);
        hovered = isOver ? Owner : null;
        (hovered as IPointerHover)?.OnPointerHover(true);
    }
}
