using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Plays the clip with which a screen comes or goes, and tells when that is over: at once when there is none.</summary>
public sealed class UIAnimationHandler(ClipPlayer? animation, Clip? clip, Action? endCallback)
{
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
        if (withAnimation)
        {
            IsPlaying = true;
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
        if (!IsPlaying || animation!.IsPlaying)
            return;
        IsPlaying = false;
        CallEndCallback();
    }

    public void CallEndCallback() => endCallback?.Invoke();
}
