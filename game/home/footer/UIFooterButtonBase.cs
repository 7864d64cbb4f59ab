using System.Globalization;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Home;

/// <summary>A button of the footer, as its layout makes it. What it does stands in a class of its own.</summary>
public abstract class UIFooterButtonBase : Component
{
    public UIExtendedButton button = null!;

    /// <summary>The icon; the ball in the middle has no colour to change.</summary>
    public Image? image;
    public LocalizedRichText text = null!;

    /// <summary>Seen while it is selected.</summary>
    public Node glow = null!;

    /// <summary>How many things are new there.</summary>
    public LocalizedRichText? badge;
    public string Tag = "";

    /// <summary>Of icon and text while it is not selected.</summary>
    public SKColor baseTextColor = Palette.QuietText;

    public UIFooter? Footer { get; private set; }

    public int Index { get; private set; }

    public virtual void Setup(UIFooter footer, int index)
    {
        (Footer, Index) = (footer, index);
        Show(false);
        SetBadge(0);
    }

    /// <summary>Whether the button is the way to this page.</summary>
    public virtual bool IsThisPageYours(UIPage page) => false;

    public virtual void SetInteraction(bool enable, bool refreshFeedback) => button.Interactable = enable;

    /// <summary>Shows the mark with a number, or none for 0.</summary>
    public void SetBadge(int count)
    {
        badge?.Text = count.ToString(CultureInfo.CurrentCulture);
        badge?.Node.Parent!.SetActive(count > 0);
    }

    protected abstract void OnButtonClick();

    protected override void OnCreated() => button.onClick.Add(OnClick);

    void OnClick()
    {
        if (Footer is null)
            return;
        Footer.OnFooterButtonClick?.Invoke(Index, Tag);
        OnButtonClick();
    }

    protected void Show(bool selected)
    {
        var colour = selected ? Palette.Chalk : button.Interactable ? baseTextColor : Palette.Grey.Neutral;
        glow.SetActive(selected);
        image?.Color = colour;
        text.GetTMP()?.Color = colour;
    }
}
