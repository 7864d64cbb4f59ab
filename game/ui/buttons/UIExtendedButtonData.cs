using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>The scale curves for pressing and releasing a button.</summary>
public sealed class UIExtendedButtonData : Asset
{
    public Curve AnimationDataOnPress = new(new(0, 1), new(0.08f, 0.96f, 0, 0));

    /// <summary>Overshoots the full size slightly, then settles.</summary>
    public Curve AnimationDataOnRelease = new(new(0, 0.96f), new(0.07f, 1.015f, 0, 0), new(0.12f, 1, 0, 0));

    public static float GetAnimationDuration(Curve curve) => curve.Length;

    /// <summary>Advances the cursor by this frame's time and returns the curve's value there.</summary>
    public static float Animate(Curve curve, ref float cursor)
    {
        cursor = Math.Clamp(cursor + Time.UnscaledDelta, 0, GetAnimationDuration(curve));
        return curve.At(cursor);
    }

    public float AnimateOnPress(ref float cursor) => Animate(AnimationDataOnPress, ref cursor);

    public float AnimateOnRelease(ref float cursor) => Animate(AnimationDataOnRelease, ref cursor);
}
