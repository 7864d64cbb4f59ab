namespace Gridora.Engine;

public enum Fit { Off, Minimum, Preferred }

/// <summary>Resizes its node to fit its content.</summary>
public sealed class SizeFitter : Component
{
    public Fit Width { get; set => Change(ref field, value); }

    public Fit Height { get; set => Change(ref field, value); }

    protected internal override void OnEnabled() => Rect.MarkLayout();

    /// <summary>The size it sets along an axis (0 = width), or null if it doesn't control that axis.</summary>
    internal float? Fitted(int axis)
    {
        var fit = axis == 0 ? Width : Height;
        if (!Enabled || fit == Fit.Off)
            return null;
        var wish = Layouts.WishOf(Node, axis);
        return wish.IsNone ? null : Math.Max(wish.Minimum, fit == Fit.Preferred ? wish.Preferred : 0);
    }

    void Change(ref Fit field, Fit value)
    {
        if (field == value)
            return;
        field = value;
        Node?.Rect.MarkLayout();
    }
}
