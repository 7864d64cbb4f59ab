using System.Collections;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.SeasonPass;

/// <summary>One row's piece of the track: a lower bar up to the rank's marker in the middle, and an upper bar from there to the next row.</summary>
public sealed class UISeasonItemFeedbacks : Component
{
    const float FillSeconds = 0.5f;
    const float FlashSeconds = 0.5f;

    public Image currentItemBar = null!;
    public Image barSegmentToNextItem = null!;

    /// <summary>Closes the track above the highest rank.</summary>
    public Node goalLine = null!;

    /// <summary>Continues the track below the lowest rank.</summary>
    public Image extendedItemBarImage = null!;

    /// <summary>The marker of a rank that is reached.</summary>
    public Node circleGlowGO = null!;
    public ClipPlayer circleGlowAnim = null!;

    public SeasonPassListAdapter? ListAdapter { get; set; }

    public int ListIndex { get; set; }

    /// <summary>The end of the lower bar's fill, above the row's bottom edge.</summary>
    public float LowerFillHeight => currentItemBar.Rect.Height * currentItemBar.Amount;

    /// <summary>The end of the upper bar's fill, above the row's bottom edge.</summary>
    public float UpperFillHeight => Rect.Height - barSegmentToNextItem.Rect.Height * (1 - barSegmentToNextItem.Amount);

    public void EnableTopBar(bool enable)
    {
        barSegmentToNextItem.Node.SetActive(enable);
        goalLine.SetActive(!enable);
    }

    public void SetExtendedBar(bool active) => extendedItemBarImage.Node.SetActive(active);

    public void BarSetup(float lowerFill, float upperFill, bool showGlow)
    {
        (currentItemBar.Amount, barSegmentToNextItem.Amount) = (lowerFill, upperFill);
        EnableCircleGlow(showGlow, animate: false);
    }

    public void SetAsFilled() => BarSetup(1, 1, showGlow: true);

    public void SetAsEmpty() => BarSetup(0, 0, showGlow: false);

    public void EnableCircleGlow(bool enable, bool animate)
    {
        circleGlowGO.SetActive(enable);
        circleGlowAnim.Stop();
        circleGlowAnim.Rect.Scale = System.Numerics.Vector3.One;
        if (enable && animate)
            circleGlowAnim.Play();
    }

    public void SetBarColor(SKColor colour) => currentItemBar.Color = barSegmentToNextItem.Color = extendedItemBarImage.Color = colour;

    /// <summary>Fills the lower bar from empty to the value; with <paramref name="fillUpperbar"/>, all of it and then the upper bar to the value.</summary>
    public IEnumerator FillCoroutine(bool fillUpperbar, float fillValue)
    {
        var lowerTarget = fillUpperbar ? 1 : fillValue;
        foreach (var progress in Progress(FillSeconds))
        {
            currentItemBar.Amount = lowerTarget * progress;
            ListAdapter?.OnBarFilled?.Invoke(ListIndex, LowerFillHeight);
            yield return null;
        }

        if (lowerTarget >= 1)
        {
            EnableCircleGlow(true, animate: true);
            yield return Wait.Until(() => !circleGlowAnim.IsPlaying);
        }

        ListAdapter?.OnRankUpBarEnded?.Invoke();
        foreach (var progress in fillUpperbar ? Progress(FillSeconds) : [])
        {
            barSegmentToNextItem.Amount = fillValue * progress;
            ListAdapter?.OnBarFilled?.Invoke(ListIndex, UpperFillHeight);
            yield return null;
        }
    }

    /// <summary>Fades the bars to white and back.</summary>
    public IEnumerator FlashCoroutine(SKColor startColour)
    {
        foreach (var (from, to) in new[] { (startColour, SKColors.White), (SKColors.White, startColour) })
            foreach (var progress in Progress(FlashSeconds))
            {
                SetBarColor(Palette.Mix(from, to, progress));
                yield return null;
            }
    }

    /// <summary>One value per frame, from 0 to exactly 1.</summary>
    static IEnumerable<float> Progress(float seconds)
    {
        for (var progress = 0f; progress < 1; progress += Time.Delta / seconds)
            yield return progress;
        yield return 1;
    }
}
