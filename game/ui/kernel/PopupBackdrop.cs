using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>
/// What lies behind the popup on top: the page as it was when the first popup came, blurred and darkened. It hides the
/// popups further down, too, and goes with the last one.
/// </summary>
public sealed class PopupBackdrop : Component
{
    const float Blur = 20;
    const float FadeSeconds = 0.22f;

    /// <summary>One popup may make room for the next: then the page must not shine through between them.</summary>
    const float KeptSeconds = 0.2f;

    public RawImage page = null!;
    public Canvas canvas = null!;
    public Group group = null!;

    float emptySince = float.NegativeInfinity;

    protected override void OnLateUpdate()
    {
        if (!canvas.Enabled || UIWrapper.PopupSystem?.CurrentPopup is not { } top)
            return;
        // Some popups change their place while they are open.
        canvas.Order = top.Canvas?.Order ?? top.Offset;
        group.Alpha += Time.UnscaledDelta / FadeSeconds;
    }

    internal void OnPopupShown(UIObject popup)
    {
        canvas.Order = popup.Offset;
        if (canvas.Enabled)
            return;
        canvas.Enabled = true;
        if (Time.Real - emptySince <= KeptSeconds)
            return;
        var small = new SKSizeI((int)(Screen.Size.X / 8), (int)(Screen.Size.Y / 8));
        page.Texture = ScreenCopy.TakeShown(small, Blur).Image;
        group.Alpha = 0;
    }

    internal void OnPopupHidden(UIObject popup)
    {
        if (UIWrapper.PopupSystem is not { ActivePopupsCount: 0 } || !canvas.Enabled)
            return;
        canvas.Enabled = false;
        emptySince = Time.Real;
    }
}
