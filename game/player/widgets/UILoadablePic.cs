using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Player;

/// <summary>A picture that is loaded asynchronously. It fades in, or replaces a spinner if it has one.</summary>
public sealed class UILoadablePic : Component
{
    const float FadeSeconds = 0.2f;

    public Image image = null!;
    public Group group = null!;
    public UILoadingPanel? loadingPanel;

    /// <summary>Hides the picture until <see cref="Show"/> is called.</summary>
    public void Wait()
    {
        image.Sprite = null;
        group.Alpha = 0;
        loadingPanel?.EnableLoading(true);
    }

    /// <summary>Set <paramref name="atOnce"/> to skip the fade, as for a cached sprite.</summary>
    public void Show(Sprite? sprite, bool atOnce)
    {
        image.Sprite = sprite;
        loadingPanel?.EnableLoading(false);
        if (!atOnce)
            return;
        loadingPanel?.ForceStop();
        group.Alpha = 1;
    }

    protected override void OnUpdate()
    {
        if (image.Sprite is not null && group.Alpha < 1 && loadingPanel is not { IsLoading: true })
            group.Alpha += loadingPanel is null ? Time.UnscaledDelta / FadeSeconds : 1;
    }
}
