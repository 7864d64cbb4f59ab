/*
 * Plays a scale clip when Show is called, on a node that starts at scale zero and so is invisible
 * until then.
 */
using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Briefly confirms that a button has copied something.</summary>
public sealed class UICopyButtonFeedback : Component
{
    public ClipPlayer anim = null!;
    public Clip showAnimationClip = Clip.Of("copied", 1.2f)
        .Scale("", 0, 1, Ease.OutBack, 0, 0.22f)
        .Scale("", 1, 0, null, 1.06f)
        .EndWhenDisabled();

    [Callable]
    public void Show()
    {
        // A call during playback is ignored, so repeated clicks do not restart the clip.
        if (!anim.IsPlaying)
            anim.Play(showAnimationClip);
    }

    protected override void OnStarted() => Rect.Scale = Vector3.Zero;
}
