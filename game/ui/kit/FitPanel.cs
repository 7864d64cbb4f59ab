using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Fits the height of a popup's panel to its list, limited by the screen height.</summary>
public sealed class FitPanel : Component
{
    /// <summary>The minimum margin above and below the panel.</summary>
    const float PageMargin = 60;

    public GenericListAdapter list = null!;

    /// <summary>The height of the panel's other content.</summary>
    public float rest;

    protected override void OnLateUpdate()
    {
        var wanted = Math.Min(list.ContentSize + rest, Screen.Size.Y - 2 * PageMargin);
        if (list.Data is { Count: > 0 } && Math.Abs(Rect.Height - wanted) > 0.5f)
            Rect.Height = wanted;
    }
}
