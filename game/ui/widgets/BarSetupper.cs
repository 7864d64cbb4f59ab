using System.Numerics;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>A progress bar with yard ticks. An optional paler fill can run ahead of the main fill to show its target.</summary>
public sealed class BarSetupper : Component
{
    public const float Corner = 22;

    public Image foreground = null!;
    public Image? update;
    public Image? background;

    /// <summary>Optional highlights over the filled and the empty part; see <see cref="AddOverlays"/>.</summary>
    public Image? foregroundOverlay;
    public Image? backgroundOverlay;

    /// <summary>The bar's picture; its share is kept equal to <see cref="FillValue"/>.</summary>
    public ProgressBar look = null!;

    /// <summary>In percent.</summary>
    public int foregroundMinAmount;
    public int foregroundMaxAmount = 100;

    public float FillValue
    {
        get => look.Share;
        set => Show(value);
    }

    public float UpdateFillValue
    {
        get => (update?.Sprite?.Picture as ProgressBar)?.Share ?? 0;
        set => update?.Sprite = look with { Share = Clamp(value), Parts = 0 };
    }

    /// <summary>For layouts: adds both overlays, transparent.</summary>
    public BarSetupper AddOverlays()
    {
        foregroundOverlay = Node.Fill(name: "Foreground overlay").Show(null);
        backgroundOverlay = Node.Fill(name: "Background overlay").Show(null);
        // It fills from the other end.
        backgroundOverlay.Rect.Scale = new Vector3(-1, 1, 1);
        foregroundOverlay.Color = backgroundOverlay.Color = SKColors.White.WithAlpha(0);
        Show(FillValue);
        return this;
    }

    public void SetForegroundOverlayAlpha(float alpha) => SetAlpha(foregroundOverlay, alpha);

    public void SetBackgroundOverlayAlpha(float alpha) => SetAlpha(backgroundOverlay, alpha);

    public float GetForegroundOverlayAlpha() => foregroundOverlay?.Color.Alpha / 255f ?? 0;

    public float GetBackgroundOverlayAlpha() => backgroundOverlay?.Color.Alpha / 255f ?? 0;

    /// <summary>The size of the fill when the bar is full.</summary>
    public Vector2 GetForegroundSize() => foreground.Rect.Size;

    public void ChangeForegroundColor(SKColor colour) => ChangeForegroundGradient(colour);

    public void ChangeBackgroundColor(SKColor colour) => background?.Sprite = new Well(Corner) { Colour = colour };

    public void ChangeBackgroundGradient(Ramp fill) => background?.Sprite = new Plate(fill, Corner);

    public void ChangeForegroundGradient(Ramp fill)
    {
        look = look with { Fill = fill };
        foreground.Sprite = look;
    }

    static void SetAlpha(Image? image, float alpha) => image?.Color = image.Color.WithAlpha((byte)MathF.Round(Math.Clamp(alpha, 0, 1) * 255));

    void Show(float value)
    {
        look = look with { Share = Clamp(value) };
        foreground.Sprite = look;
        foregroundOverlay?.Sprite = new ProgressBar(look.Share, SKColors.White) { Parts = 0 };
        backgroundOverlay?.Sprite = new ProgressBar(1 - look.Share, SKColors.White) { Parts = 0 };
    }

    float Clamp(float value) => Math.Clamp(value, foregroundMinAmount / 100f, foregroundMaxAmount / 100f);
}
