/*
 * Clones an object graph by reflection: the public Copy starts a map keyed by reference identity,
 * and the private one clones each object shallowly, then replaces its elements and fields with
 * recursive copies.
 */
using System.Reflection;
using Gridora.Engine;

namespace Gridora.Core;

public static class ObjectExtensions
{
    const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly MethodInfo memberwiseClone = typeof(object).GetMethod(nameof(MemberwiseClone), OwnFields)!;

    /// <summary>
    /// A deep copy of plain data. Shared references and cycles are reproduced, and delegates become null. Sprites and types are shared,
    /// because they are not data.
    /// </summary>
    public static T Copy<T>(this T original) => (T)Copy(original, new Dictionary<object, object>(ReferenceEqualityComparer.Instance))!;

    static object? Copy(object? source, Dictionary<object, object> copies)
    {
        if (source is null or string or MemberInfo or Sprite || source.GetType().IsPrimitive)
            return source;
        if (source is Delegate)
            return null;
        if (copies.TryGetValue(source, out var known))
            return known;

        // The clone is registered before its contents are copied, so a cycle back to the source
        // finds it instead of recursing without end.
        var copy = copies[source] = memberwiseClone.Invoke(source, null)!;
        if (copy is Array array && !array.GetType().GetElementType()!.IsPrimitive)
            array.ForEach((_, indexes) => array.SetValue(Copy(array.GetValue(indexes), copies), indexes));
        // GetFields leaves out the private fields of base classes, so the loop climbs the
        // hierarchy. Primitive fields are already right in the shallow clone.
        for (var type = source.GetType(); type is not null; type = type.BaseType)
            foreach (var field in type.GetFields(OwnFields).Where(field => !field.FieldType.IsPrimitive))
                field.SetValue(copy, Copy(field.GetValue(source), copies));
        return copy;
    }
}
