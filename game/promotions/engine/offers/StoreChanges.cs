using System.Runtime.Serialization;

namespace Gridora.Promotions;

/// <summary>While the offer is active, the shop shows the first product instead of the second.</summary>
[DataContract]
public sealed record StoreChanges([property: DataMember] string ProductToActivate, [property: DataMember] string ProductToDeactivate);
