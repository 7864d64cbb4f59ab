/*
 * Starts both kinds of click from the four impression parameters, so one added to the impression
 * also reaches the clicks. Only PostOrbiskEvent is virtual, so a subclass can send the events and
 * keep the parameter names used here.
 */
namespace Gridora.Promotions;

/// <summary>Builds the parameters of the analytics events, but sends nothing.</summary>
public class DefaultOrbiskDelegate : IAnalyticsDelegate
{
    public virtual void PostOrbiskEvent((string EventName, string FlagName) eventPair, Dictionary<string, object> parameters) { }

    public Dictionary<string, object> GenerateImpressionEventData(string offerId, string familyId, string subFamilyId, string generationType) =>
        new() { ["offer_id"] = offerId, ["family_id"] = familyId, ["sub_family_id"] = subFamilyId, ["generation_type"] = generationType };

    /// <summary>
    /// For a click without an action: the interaction type joins a copy of the four shared entries,
    /// which makes five.
    /// </summary>
    public Dictionary<string, object> GenerateClickEventData(
        string offerId, string familyId, string subFamilyId, string generationType, string interactionType) =>
        new(GenerateImpressionEventData(offerId, familyId, subFamilyId, generationType)) { ["interaction_type"] = interactionType };

    /// <summary>
    /// For a click on an action: eight entries in all. The indexers overwrite a key that is already
    /// present instead of throwing.
    /// </summary>
    public Dictionary<string, object> GenerateClickEventData(
        string offerId, string familyId, string subFamilyId, string generationType, string actionId, string actionType, string actionTarget,
        string interactionType) =>
        new(GenerateImpressionEventData(offerId, familyId, subFamilyId, generationType))
        {
            ["action_id"] = actionId,
            ["action_type"] = actionType,
            ["action_target"] = actionTarget,
            ["interaction_type"] = interactionType,
        };
}
