/*
 * Each send method derives the event's name and flag from the display's name, lets the analytics
 * delegate build the parameters from the offer's ids, and posts both through the same delegate.
 * The enums reach the parameters and event names as lower-case text.
 */
namespace Gridora.Promotions;

/// <summary>Builds the promotion analytics events and passes them to the analytics delegate.</summary>
public static class PromoAnalytics
{
    /// <summary>
    /// The member names of these enums are sent as text, so renaming one changes the analytics
    /// data.
    /// </summary>
    public enum InteractionType { Action, Close, Cycle }

    public enum DisplayGenerationType { Auto, Manual, Cycle }

    public enum AnalyticEventType { Click, Impression }

    /// <summary>
    /// Looked up at each use and not kept, so a delegate that is replaced later receives the next
    /// event.
    /// </summary>
    static IAnalyticsDelegate Analytics => PromoManager.AnalyticsDelegate;

    public static void SendImpressionEvent(OfferConfig offer, string displayName, DisplayGenerationType generation) => Analytics.PostOrbiskEvent(
        GenerateOrbiskEventPair(displayName, AnalyticEventType.Impression),
        Analytics.GenerateImpressionEventData(offer.OfferId, offer.FamilyId, offer.SubFamilyId, GetDisplayGenerationType(generation)));

    public static void SendClickEvent(InteractionType interaction, OfferConfig offer, string displayName, DisplayGenerationType generation) =>
        Analytics.PostOrbiskEvent(
            GenerateOrbiskEventPair(displayName, AnalyticEventType.Click),
            Analytics.GenerateClickEventData(
                offer.OfferId, offer.FamilyId, offer.SubFamilyId, GetDisplayGenerationType(generation), GetDisplayInteractionType(interaction)));

    /// <summary>
    /// For a click on an action. It has the same event name and flag as a click without one, and
    /// differs only in its parameters.
    /// </summary>
    public static void SendClickEvent(
        string actionId, string actionType, string actionTarget, InteractionType interaction, OfferConfig offer, string displayName,
        DisplayGenerationType generation) =>
        Analytics.PostOrbiskEvent(
            GenerateOrbiskEventPair(displayName, AnalyticEventType.Click),
            Analytics.GenerateClickEventData(
                offer.OfferId, offer.FamilyId, offer.SubFamilyId, GetDisplayGenerationType(generation), actionId, actionType, actionTarget,
                GetDisplayInteractionType(interaction)));

    /// <summary>
    /// A StartPagePopup impression gives promo_startpagepopup_impression and the flag
    /// ztorbisk_startpagepopup_impression_event_enabled. Lower-casing is invariant, so the names do
    /// not depend on the player's language.
    /// </summary>
    public static (string EventName, string FlagName) GenerateOrbiskEventPair(string displayName, AnalyticEventType type)
    {
        var name = $"{displayName}_{GetAnalyticEventType(type)}".ToLowerInvariant();
        return ($"promo_{name}", $"ztorbisk_{name}_event_enabled");
    }

    public static string GetDisplayInteractionType(InteractionType type) => TextOf(type) ?? "interactiontypeerror";

    public static string GetDisplayGenerationType(DisplayGenerationType type) => TextOf(type) ?? "generationtypeerror";

    public static string GetAnalyticEventType(AnalyticEventType type) => TextOf(type) ?? "eventtypeerror";

    /// <summary>
    /// GetName returns null for a number that no member has, and the callers then use their error
    /// text: a generation type of 7 gives generationtypeerror instead of an exception.
    /// </summary>
    static string? TextOf<T>(T value) where T : struct, Enum => Enum.GetName(value)?.ToLowerInvariant();
}
