/*
 * Flickers an element by fading its Group's alpha from startAlpha to endAlpha and back.
 * StartAnimationFeedback waits for the base delay, then for two Fade coroutines per flicker. Setup
 * and Complete both apply startAlpha, because a flicker ends where it began.
 */
using System.Collections;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Fades the alpha to its end value and back, several times.</summary>
public sealed class UIFlickerAnimationFeedback : UIAnimationFeedback
{
    public float startAlpha = 1;
    public float endAlpha;
    public int numberOfFlickersWithinAnimationTime = 1;

    public override IEnumerator StartAnimationFeedback(float delay, float animationTime, Action? startFeedbackCallback)
    {
        yield return base.StartAnimationFeedback(delay, animationTime, startFeedbackCallback);
        Appear();
        Show(startAlpha);
        // Half of one flicker: 1 second with 2 flickers gives 0.25 seconds per fade.
        var half = animationTime / numberOfFlickersWithinAnimationTime * 0.5f;
        for (var i = 0; i < numberOfFlickersWithinAnimationTime; i++)
        {
            yield return Fade(startAlpha, endAlpha, half);
            yield return Fade(endAlpha, startAlpha, half);
        }

        yield return null;
    }

    public override void Setup() => Show(startAlpha);

    public override void Complete()
    {
        base.Complete();
        Show(startAlpha);
    }

    IEnumerator Fade(float from, float to, float time)
    {
        // Time advances before drawing, so the last step lands exactly on the end value, and a
        // zero time is never used as a divisor.
        for (var t = 0f; t <= time;)
        {
            t += Time.Delta;
            Show(t < time ? float.Lerp(from, to, t / time) : to);
            yield return null;
        }
    }

    void Show(float alpha) => Get<Group>()?.Alpha = alpha;
}
