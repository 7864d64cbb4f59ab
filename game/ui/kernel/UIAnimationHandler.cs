using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Plays a screen's show or hide clip and invokes a callback when it ends, or immediately if there is no clip.</summary>
public sealed class UIAnimationHandler(ClipPlayer? animation, Clip? clip, Action? endCallback)
{
    /// <summary>
    /// The frames in which a screen is created and first drawn are slow. Each advances the clip by one normal frame only; otherwise
    /// the player would see just the end of the clip.
    /// </summary>
    const int FirstFrames = 2;
    const float OrdinaryFrame = 1 / 60f;

    int firstFrames;

    public bool IsPlaying { get; private set; }

    public Clip? Clip { get; set; } = clip;

    public void Play(bool withAnimation)
    {
        IsPlaying = false;
        if (animation is null || Clip is null)
        {
            CallEndCallback();
            return;
        }

        animation.Clip = Clip;
        animation.Rewind();
        animation.Play(Clip);
        animation.Speed = withAnimation ? 0 : 1;
        if (withAnimation)
        {
            IsPlaying = true;
            firstFrames = FirstFrames;
            return;
        }

        animation.NormalizedTime = 1;
        animation.Sample();
        animation.Stop();
        CallEndCallback();
    }

    /// <summary>To be called every frame.</summary>
    public void Update()
    {
        if (!IsPlaying)
            return;
        if (firstFrames > 0)
        {
            firstFrames--;
            animation!.Time += OrdinaryFrame;
            animation.Sample();
            animation.Speed = firstFrames > 0 ? 0 : 1;
        }

        if (animation!.IsPlaying)
            return;
        IsPlaying = false;
        CallEndCallback();
    }

    /// <summary>Ends the wait for the clip without the callback.</summary>
    public void Cancel() => IsPlaying = false;

    public void CallEndCallback() => endCallback?.Invoke();
}
