using System.Numerics;

namespace Gridora.Engine;

/// <summary>A value in a range, shown by a filled image or a handle, and set by pressing or dragging along the rectangle.</summary>
public sealed class Slider : Component, IPointerDown, IDrag
{
    /// <summary>Raised on every change, whether by the user or by code.</summary>
    public CallList<float> ValueChanged { get; } = new();

    public bool Interactable { get; set; } = true;

    /// <summary>Filled up to the value.</summary>
    public Image? Fill { get; set => Set(ref field, value); }

    /// <summary>Positioned along its parent according to the value.</summary>
    public Node? Handle { get; set => Set(ref field, value); }

    public float Minimum { get; set => Set(ref field, value); }

    public float Maximum { get; set => Set(ref field, value); } = 1;

    public bool WholeNumbers { get; set => Set(ref field, value); }

    public float Value
    {
        get;
        set
        {
            value = Math.Max(Minimum, Math.Min(value, Maximum));
            if (WholeNumbers)
                value = MathF.Round(value);
            var changed = field != value;
            field = value;
            Show();
            if (changed)
                ValueChanged.Invoke(value);
        }
    }

    public void OnPointerDown(PointerEvent pointer) => Follow(pointer);

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    void Follow(PointerEvent pointer)
    {
        if (!Interactable)
            return;
        var share = Rect.FromScreen(pointer.Position).X / Math.Max(Rect.Width, 1) + Rect.Pivot.X;
        Value = float.Lerp(Minimum, Maximum, Math.Clamp(share, 0, 1));
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        // Clamp the value again and refresh the fill and the handle.
        Value = Value;
    }

    void Show()
    {
        var share = Maximum > Minimum ? (Value - Minimum) / (Maximum - Minimum) : 0;
        if (Fill is not null)
            Fill.Amount = share;
        if (Handle is null)
            return;
        var rect = Handle.Rect;
        rect.AnchorMin = new Vector2(share, rect.AnchorMin.Y);
        rect.AnchorMax = new Vector2(share, rect.AnchorMax.Y);
    }
}
