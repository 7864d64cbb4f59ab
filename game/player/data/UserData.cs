using System.Collections.Concurrent;
using System.Reflection;
using Gridora.Core;

namespace Gridora.Player;

/// <summary>Base class of the local player's data records. They are copied when read, and replaced when something changes.</summary>
public abstract class UserData : BaseData
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> fields = new();

    internal T Clone<T>() where T : UserData => (T)MemberwiseClone();

    /// <summary>Whether all fields are equal.</summary>
    internal bool IsSameAs(UserData other) =>
        fields.GetOrAdd(GetType(), type => type.GetFields()).All(field => Equals(field.GetValue(this), field.GetValue(other)));

    /// <summary>The text form for logs: the type's name, then one line for each of the given members.</summary>
    protected string Describe(params string[] members) => $"{GetType().Name}\n...\n" + string.Join('\n', members.Select(member =>
        $"{member}: {GetType().GetField(member)?.GetValue(this) ?? GetType().GetProperty(member)!.GetValue(this)}"));
}
