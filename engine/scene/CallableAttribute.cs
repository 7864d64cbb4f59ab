namespace Gridora.Engine;

/// <summary>
/// Lets a public method be called by its name: from templates, clips and downloaded layouts. Nothing else can be reached so.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CallableAttribute : Attribute;

/// <summary>Marks a class of plain values: a copy of a template gets its own.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = true)]
public sealed class DataAttribute : Attribute;
