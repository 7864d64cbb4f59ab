using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Shows by its colours whether a button without a plate can be used.</summary>
public sealed class UIExtendedButtonInteractionContainer : Component
{
    public UIExtendedButton? button;
    public Image? graphic;
    public Text? label;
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
    }

    /// <summary>Seen at the next change.</summary>
    public void ChangeColors(SKColor normal, SKColor disabled) => (defaultColor, disabledColor) = (normal, disabled);
}
