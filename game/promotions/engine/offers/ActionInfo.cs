namespace Gridora.Promotions;

/// <summary>How often an action of an offer has succeeded.</summary>
public sealed class ActionInfo
{
    public int Count { get; set; }

    public string ActionId { get; set; } = "";
}
