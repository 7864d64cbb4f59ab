namespace Gridora.Engine;

/// <summary>Lets clips animate a public property by name. The component is notified through <c>OnClipApplied</c>.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class AnimatedAttribute : Attribute;
