using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>A button with its label and its look, as screens use it.</summary>
public sealed class UIButtonWrapper : Component
{
    public UIExtendedButton buttonComponent = null!;
    public LocalizedRichText? textComponent;
    public Image? buttonBg;

    /// <summary>The plate; a button without one has none.</summary>
    public ButtonLook? look;

    public UIExtendedButton Button => buttonComponent;

    public bool Interactable
    {
        get => buttonComponent.Interactable;
        set => buttonComponent.Interactable = value;
    }

    public void AddListener(Action listener) => buttonComponent.onClick.Add(listener);

    public void RemoveListener(Action listener) => buttonComponent.onClick.Remove(listener);

    public void RemoveAllListeners() => buttonComponent.onClick.RemoveAll();

    public void SetButtonGrayScale(bool grey) => look?.IsGrey = grey;

    /// <summary>A disabled button gets no pointer at all.</summary>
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

    /// <summary>Does what a click does, without its sound and whenever the last one was.</summary>
    public void OnClickInvoke() => buttonComponent.onClick.Invoke();
}
