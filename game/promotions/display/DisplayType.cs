using System.Runtime.Serialization;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>A kind of place where offers are shown. The layout delegate defines the values and their names.</summary>
[Data, DataContract]
public sealed record DisplayType([property: DataMember] int LayoutType)
{
    public const int InvalidValue = int.MinValue;

    public string GetName() => Array.Find(PromoManager.LayoutDelegate.GetPromotionDisplayTypes(), type => type.Value == LayoutType)?.Name ?? "Error";
}
