using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>
/// The backdrop behind the top popup: a blurred, darkened snapshot of the page, taken when the first popup opened. It also covers the
/// lower popups, and is hidden when the last popup closes.
/// </summary>
public sealed class PopupBackdrop : Component
{
    const float Blur = 20;
    const float FadeSeconds = 0.22f;

    /// <summary>The backdrop is reused for this long, so that the page does not flash between consecutive popups.</summary>
    const float ReuseSeconds = 0.2f;

    public RawImage page = null!;
    public Canvas canvas = null!;
    public Group group = null!;

    float emptySince = float.NegativeInfinity;

    protected override void OnLateUpdate()
    {
        if (!canvas.Enabled || UIWrapper.PopupSystem?.CurrentPopup is not { } top)
            return;
        // Some popups change their sort order while they are open.
        canvas.Order = top.Canvas?.Order ?? top.Offset;
        group.Alpha += Motions.FadeStep / FadeSeconds;
        // Skip drawing the page once it is fully covered, even if it animates.
        if (group.Alpha >= 1)
            ShowPage(false);
    }

    internal void OnPopupShown(UIObject popup)
    {
        canvas.Order = popup.Offset;
        if (canvas.Enabled)
            return;
        canvas.Enabled = true;
        if (Time.Real - emptySince <= ReuseSeconds)
            return;
        var small = new SKSizeI((int)(Screen.Size.X / 8), (int)(Screen.Size.Y / 8));
        using var copy = ScreenCopy.TakeShown(small, Blur).Image;
        page.Texture?.Dispose();
        page.Texture = Darken(copy);
        group.Alpha = 0;
    }

    /// <summary>Darkens and upscales the snapshot once, instead of paying for both in every frame.</summary>
    static SKImage Darken(SKImage? copy)
    {
        var info = new SKImageInfo((int)Screen.Pixels.X, (int)Screen.Pixels.Y, SKImageInfo.PlatformColorType, SKAlphaType.Opaque);
        using var surface = SKSurface.Create(info);
        surface.Canvas.Clear(Palette.Night);
        if (copy is not null)
            surface.Canvas.DrawImage(copy, info.Rect, new SKSamplingOptions(SKFilterMode.Linear));
        surface.Canvas.DrawColor(Palette.Night.Fade(0.55f), SKBlendMode.SrcOver);
        return surface.Snapshot();
    }

    internal void OnPopupHidden(UIObject popup)
    {
        if (UIWrapper.PopupSystem is not { ActivePopupsCount: 0 } || !canvas.Enabled)
            return;
        canvas.Enabled = false;
        emptySince = Time.Real;
        ShowPage(true);
    }

    static void ShowPage(bool show) => UIWrapper.CurrentPage?.Canvas?.Enabled = show;
}
