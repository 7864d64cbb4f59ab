using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Sizes the area around a popup's panel. It can leave the header and the footer visible and usable.</summary>
public sealed class UIRaycastBlocker : Component
{
    public bool showHeader;
    public bool showFooter;

    /// <summary>The heights left free at the screen's edges, including the safe-area margins.</summary>
    public (float Top, float Bottom) Uncovered { get; private set; }

    public void Init()
    {
        var (header, footer) = UIWrapper.GetShownBarHeights();
        var safeArea = UIWrapper.PopupSystem!.CanvasData.elementsContainer.Rect;
        var (above, below) = (-safeArea.OffsetMax.Y, safeArea.OffsetMin.Y);
        Uncovered = (showHeader && header > 0 ? above + header : 0, showFooter && footer > 0 ? below + footer : 0);
        Rect.Stretch(new Margins(0, Uncovered.Top - above, 0, Uncovered.Bottom - below));
    }

    protected override void OnEnabled() => Init();
}
