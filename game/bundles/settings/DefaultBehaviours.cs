namespace Gridora.Bundles;

/// <summary>What a manager does with a declared bundle without being asked.</summary>
public sealed record DefaultBehaviours(bool AutoDownload = false, bool AutoLoad = false, RAMHandlingCriteria? RamHandlingCriteria = null);
