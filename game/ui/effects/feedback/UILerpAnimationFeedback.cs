/*
 * Animates one property by turning elapsed time into a share from 0 to 1, which each subclass maps
 * to its own value in Show. UILerpAnimationFeedback owns the timing: the base delay, then
 * activation, then a Show call per frame. Setup and Complete apply the two ends through the same
 * Show, so a subclass needs only that method and its start and end fields.
 */
using System.Collections;
using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Interpolates one property linearly from its start value to its end value.</summary>
public abstract class UILerpAnimationFeedback : UIAnimationFeedback
{
    public override IEnumerator StartAnimationFeedback(float delay, float animationTime, Action? startFeedbackCallback)
    {
        yield return base.StartAnimationFeedback(delay, animationTime, startFeedbackCallback);
        Appear();
        Show(0);
        for (var t = 0f; t <= animationTime;)
        {
            t += Time.Delta;
            // At 0.4 of 2 seconds the share is 0.2. Once animationTime is reached it is exactly 1,
            // so a long last frame cannot overshoot and a zero duration is never a divisor.
            Show(t < animationTime ? t / animationTime : 1);
            yield return null;
        }

        // A negative duration skips the loop, so the end state has to be applied here.
        Show(1);
        yield return null;
    }

    public override void Setup() => Show(0);

    public override void Complete()
    {
        base.Complete();
        Show(1);
    }

    /// <summary>Applies the state at this progress, from 0 to 1.</summary>
    protected abstract void Show(float share);
}

public sealed class UIFadeAnimationFeedback : UILerpAnimationFeedback
{
    public float startAlpha;
    public float endAlpha = 1;

    protected override void Show(float share) => Get<Group>()?.Alpha = float.Lerp(startAlpha, endAlpha, share);
}

public sealed class UIScaleLerpAnimationFeedback : UILerpAnimationFeedback
{
    public Vector3 startScale;
    public Vector3 endScale = Vector3.One;

    protected override void Show(float share) => Rect.Scale = Vector3.Lerp(startScale, endScale, share);
}

/// <summary>Animates the rectangle's size.</summary>
public sealed class UIRectLerpAnimationFeedback : UILerpAnimationFeedback
{
    public Vector2 startWidthAndHeight;
    public Vector2 endWidthAndHeight;

    protected override void Show(float share) => Rect.SizeDelta = Vector2.Lerp(startWidthAndHeight, endWidthAndHeight, share);
}

public sealed class UIPositionLerpAnimationFeedback : UILerpAnimationFeedback
{
    public Vector2 startPosition;
    public Vector2 endPosition;

    protected override void Show(float share) => Rect.Position = Vector2.Lerp(startPosition, endPosition, share);
}

/// <summary>Sweeps the colours of a <see cref="Gradient"/> across its graphic.</summary>
public sealed class UIGradientAnimationFeedback : UILerpAnimationFeedback
{
    public float startOffset;
    public float endOffset;

    protected override void Show(float share)
    {
        if (Get<Gradient>() is not { } gradient)
            return;
        gradient.Offset = float.Lerp(startOffset, endOffset, share);
        Get<Graphic>()?.Rebuild(GraphicPart.Vertices);
    }
}
