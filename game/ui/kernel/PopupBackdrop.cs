using System.Numerics;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>
/// The backdrop behind the top popup: a blurred, darkened snapshot of the page, taken when the first popup opened and again when the
/// page or the window's size changes. It also covers the lower popups, and is hidden when the last popup closes.
/// </summary>
public sealed class PopupBackdrop : Component
{
    /// <summary>The backdrop is reused for this long, so that the page does not flash between consecutive popups.</summary>
    const float ReuseSeconds = 0.2f;

    public RawImage page = null!;
    public Canvas canvas = null!;
    public Group group = null!;
    public Afterimage afterimage = null!;

    /// <summary>For popups without their own settings.</summary>
    public BlurData blurData = new();

    /// <summary>Uses <see cref="blurData"/> even for popups with their own settings.</summary>
    public bool overrideBlurData;

    /// <summary>With false, the page is only darkened.</summary>
    public bool blurIsActive = true;

    float emptySince = float.NegativeInfinity;

    /// <summary>The page in the last drawn frame, unless it was still entering.</summary>
    UIPage? drawnPage;
    UIPage? copiedPage;

    /// <summary>The settings of the snapshot; null while there is no usable one.</summary>
    BlurData? copiedWith;
    Vector2 copiedSize;

    protected override void OnLateUpdate()
    {
        var current = UIWrapper.CurrentPage;
        drawnPage = current is { IsEntering: true } ? null : current;
        if (!canvas.Enabled || UIWrapper.PopupSystem?.CurrentPopup is not { } top)
            return;
        // Some popups change their sort order while they are open.
        canvas.Order = top.Canvas?.Order ?? top.Offset;
        Cover(top.raycastBlocker);
        var blur = BlurOf(top);
        if (copiedPage != current || copiedWith != blur || copiedSize != Screen.Pixels)
        {
            ShowPage(true);
            if (drawnPage != current)
            {
                group.Alpha = 0;
                return;
            }

            CopyBehindPopups(blur);
        }

        group.Alpha += blur.FadeInSeconds > 0 ? Motions.FadeStep / blur.FadeInSeconds : 1;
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
        (group.Alpha, copiedWith) = (0, null);
        var blur = BlurOf((UIPopup)popup);
        if (drawnPage == UIWrapper.CurrentPage)
            Show(ScreenCopy.TakeShown(blur.CopyOptions), blur);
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

    BlurData BlurOf(UIPopup popup)
    {
        var blur = overrideBlurData ? blurData : popup.blurData ?? blurData;
        return blurIsActive ? blur : blur with { Intensity = 0, Desampling = 1 };
    }

    /// <summary>Clips the snapshot to the blocker's area; the snapshot itself keeps the size of the screen.</summary>
    void Cover(UIRaycastBlocker? blocker)
    {
        var (top, bottom) = blocker?.Uncovered ?? default;
        canvas.Rect.Stretch(new Margins(0, top, 0, bottom));
        page.Rect.Stretch(new Margins(0, -top, 0, -bottom));
    }

    /// <summary>The last frame already shows popups, so the scene is drawn once more without them.</summary>
    void CopyBehindPopups(BlurData blur)
    {
        var covers = UIWrapper.PopupSystem!.ActivePopups.Select(popup => popup.Canvas).Append(canvas).Append(afterimage.Get<Canvas>())
            .OfType<Canvas>().Where(cover => cover.Enabled).ToList();
        covers.ForEach(cover => cover.Enabled = false);
        Show(ScreenCopy.TakeNow(blur.CopyOptions), blur);
        covers.ForEach(cover => cover.Enabled = true);
    }

    /// <summary>Darkens and upscales the snapshot once, instead of paying for both in every frame.</summary>
    void Show(SKImage? snapshot, BlurData blur)
    {
        using var copy = snapshot;
        var info = new SKImageInfo((int)Screen.Pixels.X, (int)Screen.Pixels.Y, SKImageInfo.PlatformColorType, SKAlphaType.Opaque);
        using var surface = SKSurface.Create(info);
        surface.Canvas.Clear(Palette.Night);
        if (copy is not null)
            surface.Canvas.DrawImage(copy, info.Rect, new SKSamplingOptions(blur.Filter));
        surface.Canvas.DrawColor(blur.Color, SKBlendMode.SrcOver);
        page.Texture?.Dispose();
        page.Texture = surface.Snapshot();
        (copiedPage, copiedWith, copiedSize) = (UIWrapper.CurrentPage, blur, Screen.Pixels);
    }
}
