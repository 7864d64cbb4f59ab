/*
 * Paints the node's graphic from the button's state. The events, enabling and a new Colors value
 * all go through Show, which remembers the press in isDown and picks one colour.
 */
using Gridora.Engine;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Promotions;

/// <summary>Colours the graphic on its node by the state of a button. A data access can set the colours.</summary>
public sealed class ButtonTint : UIExtendedButtonListener
{
    bool isDown;

    public ColorSet Colors
    {
        get;
        set
        {
            field = value;
            Show(isDown);
        }
    } = new(SKColors.White, SKColors.White, SKColors.White, SKColors.White);

    protected override void OnEnabled() => Show(down: false);

    /// <summary>
    /// A button that stops being interactable forgets its press, so it does not look pressed when
    /// it becomes interactable again.
    /// </summary>
    protected override void OnInteractableChangedEvent(UIExtendedButton changed) => Show(isDown && changed.Interactable);

    protected override void OnStartPressEvent(UIExtendedButton pressed) => Show(down: true);

    protected override void OnStartReleaseEvent(UIExtendedButton released) => Show(down: false);

    protected override void OnHoverEvent(UIExtendedButton hovered) => Show(isDown);

    void Show(bool down)
    {
        isDown = down;
        // Disabled wins over pressed, and pressed over hovered: a held button under the pointer
        // gets Colors.Pressed.
        if (button is not null)
            Get<Graphic>()?.Color = !button.Interactable ? Colors.Disabled : down ? Colors.Pressed : button.IsHovered ? Colors.Hovered : Colors.Normal;
    }
}
