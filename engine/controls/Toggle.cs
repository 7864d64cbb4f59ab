namespace Gridora.Engine;

/// <summary>An on/off value, changed by a click or by code. Its appearance is left to the listeners.</summary>
public sealed class Toggle : Component, IPointerClick
{
    /// <summary>Raised on every change, whether by the user or by code.</summary>
    public CallList<bool> ValueChanged { get; } = new();

    public bool Interactable { get; set; } = true;

    public bool Value
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ValueChanged.Invoke(value);
        }
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Interactable)
            Value = !Value;
    }
}
