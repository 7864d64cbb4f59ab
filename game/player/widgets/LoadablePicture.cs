using Gridora.Engine;

namespace Gridora.Player;

/// <summary>A picture that fades in after an asynchronous load.</summary>
public sealed class LoadablePicture : Component
{
    const float FadeSeconds = 0.2f;

    public Image image = null!;
    public Group group = null!;

    /// <summary>Hides the picture until <see cref="Show"/> is called.</summary>
    public void Wait()
    {
        image.Sprite = null;
        group.Alpha = 0;
    }

    /// <summary>Set <paramref name="atOnce"/> to skip the fade, as for a cached sprite.</summary>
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
