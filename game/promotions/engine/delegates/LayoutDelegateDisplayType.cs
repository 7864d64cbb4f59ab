namespace Gridora.Promotions;

/// <summary>Names a display type for events and analytics.</summary>
public sealed record LayoutDelegateDisplayType(string Name, int Value);
