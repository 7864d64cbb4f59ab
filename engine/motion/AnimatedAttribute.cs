namespace Gridora.Engine;

/// <summary>Lets clips animate a field by name. The component is notified through <c>OnClipApplied</c>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AnimatedAttribute : Attribute;
