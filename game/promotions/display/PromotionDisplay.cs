/*
 * Holds what PromotionComponent needs to request a display's layout and to decide on analytics and
 * focus, copied from the config by SetState, together with whether the display has been shown.
 */
using System.Text.Json.Serialization;

namespace Gridora.Promotions;

/// <summary>The state of one display of one offer. It is stored with the offer.</summary>
public sealed class PromotionDisplay
{
    public PromotionDisplay(PromotionDisplayConfig config, string offerId) => SetState(config, offerId);

    [JsonConstructor]
    PromotionDisplay() { }

    public string DisplayName { get; set; } = "";

    public string OfferId { get; set; } = "";

    public bool Shown { get; set; }

    public DisplayType DisplayType { get; set; } = new(DisplayType.InvalidValue);

    public TernaryBoolean SendAnalyticsEvents { get; set; }

    public TernaryBoolean KeepInFocusIfDeactivatedWhileOnFocus { get; set; }

    /// <summary>
    /// Leaves Shown untouched, so applying a config again keeps the record of an earlier showing.
    /// </summary>
    public void SetState(PromotionDisplayConfig config, string offerId)
    {
        DisplayName = config.AssetPath;
        OfferId = offerId;
        DisplayType = config.Type;
        SendAnalyticsEvents = config.SendAnalyticsEvents;
        KeepInFocusIfDeactivatedWhileOnFocus = config.KeepInFocusIfDeactivatedWhileOnFocus;
    }
}
