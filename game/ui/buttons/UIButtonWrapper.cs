using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Bundles a button with its label and look for use by screens.</summary>
public sealed class UIButtonWrapper : Component
{
    public UIExtendedButton buttonComponent = null!;
    public LocalizedRichText? textComponent;
    public Image? buttonBg;

    /// <summary>Null for a button without a plate.</summary>
    public ButtonLook? look;

    /// <summary>Gives a button without a plate its grey look.</summary>
    public UIGrayScale? uiGrayScaleHandler;

    public UIExtendedButton Button => buttonComponent;

    public bool Interactable
    {
        get => buttonComponent.Interactable;
        set => buttonComponent.Interactable = value;
    }

    public void AddListener(Action listener) => buttonComponent.onClick.Add(listener);

    public void RemoveListener(Action listener) => buttonComponent.onClick.Remove(listener);

    public void RemoveAllListeners() => buttonComponent.onClick.RemoveAll();

    public void SetButtonGrayScale(bool grey)
    {
        look?.IsGrey = grey;
        uiGrayScaleHandler?.SetGrayScale(grey);
    }

    /// <summary>A disabled button receives no pointer events at all.</summary>
    public void EnableButton(bool enable) => buttonComponent.Enabled = enable;

    public void SetText([Names(NamesAttribute.Text)] string text, bool localize = true, bool forceLocalization = false)
    {
        if (textComponent is null)
            return;
        if (localize)
            textComponent.SetLocalizationId(text, true, forceLocalization);
        else
            textComponent.Text = text;
    }

    public void ChangeTextColor(SKColor colour) => textComponent?.GetTMP()?.Color = colour;

    public void ChangeBgColor(SKColor colour) => buttonBg?.Color = colour;

    /// <summary>Invokes the click handlers, without the click sound and without the minimum interval between clicks.</summary>
    public void OnClickInvoke() => buttonComponent.onClick.Invoke();
}
