using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Makes a popup's panel as high as its list needs, as far as the page has room.</summary>
public sealed class FitPanel : Component
{
    /// <summary>What is kept free above and below a panel.</summary>
    const float PageMargin = 60;

    public GenericListAdapter list = null!;

    /// <summary>What the panel holds beside the list.</summary>
    public float rest;

    protected override void OnLateUpdate()
    {
        var wanted = Math.Min(list.ContentSize + rest, Screen.Size.Y - 2 * PageMargin);
        if (list.Data is { Count: > 0 } && Math.Abs(Rect.Height - wanted) > 0.5f)
            Rect.Height = wanted;
    }
}
