namespace Gridora.Engine;

/// <summary>
/// Lets templates, clips and downloaded layouts call a public method by name. Unmarked methods cannot be called that way.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CallableAttribute : Attribute;

/// <summary>Marks a plain data class, whose instances are deep-copied with a template.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = true)]
public sealed class DataAttribute : Attribute;
