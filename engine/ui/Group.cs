namespace Gridora.Engine;

/// <summary>Settings for a whole subtree: its alpha, whether it is interactable, and whether it receives pointer hits.</summary>
public sealed class Group : Component
{
    /// <summary>Multiplied into every descendant graphic. At 0 they still take up layout space and receive hits.</summary>
    public float Alpha
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value)
                return;
            field = value;
            Touch();
        }
    } = 1;

    /// <summary>When false, descendants block clicks and drags without reacting to them.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>When false, the pointer passes through to what is behind.</summary>
    public bool TakesHits
    {
        get;
        set
        {
            field = value;
            Touch();
        }
    } = true;
}
