namespace Gridora.Analytics;

/// <summary>The linked identities that are reported to the collector.</summary>
public enum ExternalId
{
    AppleId,
    FacebookId,
    FacebookIdForBusiness,
    GoogleId,
}
