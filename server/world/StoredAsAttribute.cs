namespace Gridora.Server;

/// <summary>The name under which a record or job class is saved. It never changes, so the class can be renamed freely.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
sealed class StoredAsAttribute(string kind) : Attribute
{
    public string Kind { get; } = kind;
}
