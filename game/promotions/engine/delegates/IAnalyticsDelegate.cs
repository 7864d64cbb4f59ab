namespace Gridora.Promotions;

public interface IAnalyticsDelegate
{
    /// <summary>Sends one event. The pair is its name and the name of the remote flag that enables it.</summary>
    void PostOrbiskEvent((string EventName, string FlagName) eventPair, Dictionary<string, object> parameters);

    Dictionary<string, object> GenerateImpressionEventData(string offerId, string familyId, string subFamilyId, string generationType);

    Dictionary<string, object> GenerateClickEventData(string offerId, string familyId, string subFamilyId, string generationType, string interactionType);

    Dictionary<string, object> GenerateClickEventData(
        string offerId, string familyId, string subFamilyId, string generationType, string actionId, string actionType, string actionTarget,
        string interactionType);
}
