namespace Gridora.Promotions;

/// <summary>What a button of an offer does.</summary>
public sealed class ActionConfig
{
    public const string Purchase = "Purchase";
    public const string RedirectToTarget = "RedirectToTarget";
    public const string OpenURL = "OpenURL";
    public const string Dismiss = "Dismiss";

    /// <summary>The successes allowed per offer. 0 means unlimited, and a negative value refuses every run.</summary>
    public int ActionLimit { get; set; }

    /// <summary>Every success closes the display.</summary>
    public bool ActionDismissesVisual { get; set; }

    /// <summary>The success that reaches the limit closes the display.</summary>
    public bool LimitDismissesVisual { get; set; }

    /// <summary>The success that reaches the limit makes the offer wait for its wake-up trigger.</summary>
    public bool LimitDeactivatesOffer { get; set; }

    public bool LimitKillsOffer { get; set; }

    /// <summary>The name by which buttons refer to it.</summary>
    public string ActionId { get; set; } = "";

    /// <summary>One of the four constants above.</summary>
    public string MethodName { get; set; } = "";

    /// <summary>A product id, a redirect target or a web address.</summary>
    public string Parameter { get; set; } = "";

    /// <summary>The offer it belongs to. If left empty, it is filled in when the campaign is loaded.</summary>
    public string OfferName { get; set; } = "";
}
