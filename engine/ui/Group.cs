namespace Gridora.Engine;

/// <summary>Rules for all below a node: how transparent it is, whether it answers, whether the pointer sees it.</summary>
public sealed class Group : Component
{
    /// <summary>Multiplied into each element below. At 0 everything still takes its room and its hits.</summary>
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

    /// <summary>When false, what lies below swallows clicks and drags.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>When false, the pointer reaches what lies behind.</summary>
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
