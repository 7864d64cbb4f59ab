namespace Gridora.Engine;

/// <summary>Lets clips move a field, which they name. The component hears of it in its clip-applied step.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AnimatedAttribute : Attribute;
