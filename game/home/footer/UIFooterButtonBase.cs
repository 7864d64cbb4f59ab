using System.Globalization;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Home;

/// <summary>The view of a footer button. Subclasses define what a click does.</summary>
public abstract class UIFooterButtonBase : Component
{
    public UIExtendedButton button = null!;

    /// <summary>The icon to tint. Null for the ball in the middle, which is not tinted.</summary>
    public Image? image;
    public LocalizedRichText text = null!;

    /// <summary>Turns the parts that are not tinted grey while the button is disabled.</summary>
    public UIGrayScale? grayScale;

    /// <summary>Visible while the button is selected.</summary>
    public Node glow = null!;

    /// <summary>Shows the number of new items on the button's page.</summary>
    public LocalizedRichText? badge;

    /// <summary>The colour of the icon and text while the button is not selected.</summary>
    public SKColor baseTextColor = Palette.QuietText;

    public UIFooter? Footer { get; private set; }

    public int Index { get; private set; }

    public string Tag { get; private set; } = "";

    public virtual void Setup(UIFooter footer, int index, string tag)
    {
        (Footer, Index, Tag) = (footer, index, tag);
        Show(false);
        SetBadge(0);
    }

    /// <summary>Null hides the icon.</summary>
    public void SetImage(Sprite? sprite)
    {
        image?.Node.SetActive(sprite is not null);
        image?.Sprite = sprite;
    }

    /// <summary>Whether this button opens the given page.</summary>
    public virtual bool IsThisPageYours(UIPage page) => false;

    public virtual void SetInteraction(bool enable, bool refreshFeedback) => button.Interactable = enable;

    /// <summary>Shows the badge with a count, or hides it for 0.</summary>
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
        grayScale?.SetGrayScale(!selected && !button.Interactable);
        text.GetTMP()?.Color = colour;
    }
}
