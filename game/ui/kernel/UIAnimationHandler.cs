using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Plays the clip with which a screen comes or goes, and tells when that is over: at once when there is none.</summary>
public sealed class UIAnimationHandler(ClipPlayer? animation, Clip? clip, Action? endCallback)
{
    /// <summary>
    /// The frames in which a screen is made and first drawn take long. Each counts as an ordinary one, or the player would see
    /// only the end of the clip.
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

    public void CallEndCallback() => endCallback?.Invoke();
}
