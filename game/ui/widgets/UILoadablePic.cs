/*
 * Switches a picture between loading and shown in one of two ways. LoadingPanel mode deactivates
 * the images until the panel's callback; FadeIn mode makes them transparent, then raises their
 * alpha in a routine.
 */
using System.Collections;
using Gridora.Core;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>A picture that has to be loaded first. Meanwhile a spinner turns in its place, or it fades in afterwards.</summary>
public abstract class UILoadablePic : UIModule
{
    public enum LoadingType { LoadingPanel, FadeIn }

    const float FadeSeconds = 0.2f;

    public UILoadingPanel? loadingPanel;
    public Image image = null!;
    public Image? bg;
    public LoadingType loadingType;

    Routine? activeCoroutine;

    bool Fades => loadingType == LoadingType.FadeIn;

    public void EnableLoading(bool enable)
    {
        if (Fades)
        {
            loadingPanel?.EnableLoading(false);
            // A fade already running is left to finish, and an inactive node starts none.
            if (enable)
                SetAlpha(0);
            else if (!activeCoroutine.IsRunning() && Node.Active)
                activeCoroutine = StartRoutine(FadeIn());
            return;
        }

        if (enable)
            SetActive(false);
        // The panel keeps the callback given when loading starts and runs it once it has hidden
        // itself, so the picture appears after the minimum display time.
        loadingPanel?.EnableLoading(enable, callback: () => SetActive(true));
    }

    public override void Setup(BaseData? data)
    {
        base.Setup(data);
        SetActive(true);
        StopFade();
    }

    /// <summary>Shows the picture as it is now.</summary>
    public void ForceStop()
    {
        loadingPanel?.ForceStop();
        StopFade();
        // Must follow StopFade, which leaves an interrupted fade at alpha 0.
        if (Fades)
            SetAlpha(255);
    }

    protected override void OnCreated()
    {
        loadingPanel?.EnableLoading(false);
        if (Fades)
            SetAlpha(0);
    }

    protected override void OnDestroyed() => StopFade();

    IEnumerator FadeIn()
    {
        SetActive(true);
        // With frames of 0.05 seconds, step grows by 0.25 and alpha goes 0, 63, 127, 191.
        for (var step = 0f; step < 1; step += Time.Delta / FadeSeconds)
        {
            SetAlpha((byte)(255 * step));
            yield return null;
        }

        // The loop ends before full opacity, so it is set here.
        SetAlpha(255);
    }

    void StopFade()
    {
        if (!activeCoroutine.IsRunning())
            return;
        Stop(activeCoroutine);
        SetAlpha(0);
    }

    void SetActive(bool active)
    {
        image.Node.SetActive(active);
        bg?.Node.SetActive(active);
    }

    void SetAlpha(byte alpha)
    {
        // Any other tint on the images is replaced by white.
        image.Color = SKColors.White.WithAlpha(alpha);
        bg?.Color = SKColors.White.WithAlpha(alpha);
    }
}
