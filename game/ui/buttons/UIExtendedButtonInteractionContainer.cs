using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Tints a button without a plate to show whether it is interactable.</summary>
public sealed class UIExtendedButtonInteractionContainer : Component
{
    public UIExtendedButton? button;
    public Image? graphic;
    public Text? label;
    public UIGrayScale? grayScale;
    public SKColor defaultColor = SKColors.White;
    public SKColor disabledColor = new(89, 89, 89);

    public void SetInteraction(bool enable)
    {
        if (button is null)
            return;
        button.Interactable = enable;
        var colour = enable ? defaultColor : disabledColor;
        graphic?.Color = colour;
        label?.Color = colour;
        grayScale?.SetGrayScale(!enable);
    }

    /// <summary>Takes effect on the next call to <see cref="SetInteraction"/>.</summary>
    public void ChangeColors(SKColor normal, SKColor disabled) => (defaultColor, disabledColor) = (normal, disabled);
}
