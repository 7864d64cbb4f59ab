namespace Gridora.Promotions;

/// <summary>How an offer looks on one display type.</summary>
public sealed class PromotionDisplayConfig
{
    public DisplayType Type { get; set; } = new(DisplayType.InvalidValue);

    /// <summary>The name by which the delivery delegate finds the layout.</summary>
    public string AssetPath { get; set; } = "";

    public TernaryBoolean SendAnalyticsEvents { get; set; }

    public TernaryBoolean KeepInFocusIfDeactivatedWhileOnFocus { get; set; }

    /// <summary>The values for the layout's <see cref="PromoSetComponent"/>, by set name.</summary>
    public Dictionary<string, DataValue> SetsData { get; set; } = [];
}
