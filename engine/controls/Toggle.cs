namespace Gridora.Engine;

/// <summary>On or off, by a click or by code. How it looks is up to those who listen.</summary>
public sealed class Toggle : Component, IPointerClick
{
    /// <summary>Told of every change, whoever made it.</summary>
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
