using Gridora.Engine;

namespace Gridora.Player;

/// <summary>A picture that fades in when it comes from far.</summary>
public sealed class LoadablePicture : Component
{
    const float FadeSeconds = 0.2f;

    public Image image = null!;
    public Group group = null!;

    /// <summary>Hides it until there is something to see.</summary>
    public void Wait()
    {
        image.Sprite = null;
        group.Alpha = 0;
    }

    /// <summary>What was at hand is simply there.</summary>
    public void Show(Sprite? sprite, bool atOnce)
    {
        image.Sprite = sprite;
        if (atOnce)
            group.Alpha = 1;
    }

    protected override void OnUpdate()
    {
        if (image.Sprite is not null && group.Alpha < 1)
            group.Alpha += Time.UnscaledDelta / FadeSeconds;
    }
}
