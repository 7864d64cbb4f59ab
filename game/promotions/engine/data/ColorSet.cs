using System.Runtime.Serialization;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Promotions;

/// <summary>A button's colour in each of its states.</summary>
[Data, DataContract]
public sealed record ColorSet(
    [property: DataMember] SKColor Normal,
    [property: DataMember] SKColor Hovered,
    [property: DataMember] SKColor Pressed,
    [property: DataMember] SKColor Disabled);
