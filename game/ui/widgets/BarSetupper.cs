using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>A progress bar with yard ticks. An optional paler fill can run ahead of the main fill to show its target.</summary>
public sealed class BarSetupper : Component
{
    const float GlideSeconds = 0.5f;

    public Image foreground = null!;
    public Image? update;

    /// <summary>The bar's picture; its share is kept equal to <see cref="FillValue"/>.</summary>
    public ProgressBar look = null!;

    /// <summary>In percent.</summary>
    public int foregroundMinAmount;
    public int foregroundMaxAmount = 100;

    float from;
    float to;
    float passed = GlideSeconds;

    public float FillValue
    {
        get => look.Share;
        set
        {
            passed = GlideSeconds;
            Show(value);
        }
    }

    public float UpdateFillValue
    {
        get => (update?.Sprite?.Picture as ProgressBar)?.Share ?? 0;
        set => update?.Sprite = look with { Share = Clamp(value), Parts = 0 };
    }

    /// <summary>Animates the fill to a new value.</summary>
    public void GlideTo(float value)
    {
        (from, to, passed) = (FillValue, Clamp(value), 0);
    }

    public void ChangeForegroundGradient(Ramp fill)
    {
        look = look with { Fill = fill };
        foreground.Sprite = look;
    }

    protected override void OnUpdate()
    {
        if (passed >= GlideSeconds)
            return;
        passed += Time.Delta;
        Show(float.Lerp(from, to, Ease.OutCubic.At(passed / GlideSeconds)));
    }

    void Show(float value)
    {
        look = look with { Share = Clamp(value) };
        foreground.Sprite = look;
    }

    float Clamp(float value) => Math.Clamp(value, foregroundMinAmount / 100f, foregroundMaxAmount / 100f);
}
