using System.Runtime.Serialization;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>The names of a control's neighbours for the arrow keys. Buttons have no keyboard focus, so no property takes this value.</summary>
[Data, DataContract]
public sealed record NavigationSettings(
    [property: DataMember] string? Up = null,
    [property: DataMember] string? Down = null,
    [property: DataMember] string? Left = null,
    [property: DataMember] string? Right = null);
