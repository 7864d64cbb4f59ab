/*
 * Turns a tree of nodes into an independent copy in two passes. Node.CloneFor first makes the
 * clones and records them by original in one dictionary; then reflection walks the fields of each
 * cloned component and replaces what the copy must not share. That dictionary lasts for one copy
 * and also takes in arrays, collections and data objects, while the static ones cache facts about
 * types. Only then is the copy attached and, under a live parent or none, awakened.
 */
using System.Collections;
using System.Reflection;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// Copies template trees. References into the tree are remapped to the copy and references out of it are kept. Collections and
/// <see cref="DataAttribute"/> objects are deep-copied; delegates are not copied.
/// </summary>
static class TreeCopier
{
    static readonly Dictionary<Type, FieldInfo[]> fieldsOf = [];
    static readonly Dictionary<Type, bool> plain = [];
    static readonly Func<object, object> clone =
        typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    internal static Node Copy(Node original, Node? parent)
    {
        var clones = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = original.CloneFor(null, clones.Add);
        copy.Name = original.Name + "(Clone)";
        // Enumerates a snapshot because FixReferences adds to the dictionary, which would break an
        // enumeration in progress.
        foreach (var cloned in clones.Values.ToArray())
            if (cloned is Component component)
                FixReferences(component, clones);
        if (parent is null)
            World.Roots.Add(copy);
        else
            parent.Attach(copy, int.MaxValue);
        // Runs last so that OnCreated already sees the remapped fields. Under a sleeping parent
        // the copy stays asleep until that tree is awakened.
        if (parent is null or { IsLive: true })
            Steps.Awaken([copy]);
        return copy;
    }

    /// <summary>Remaps or deep-copies each field of a shallow clone.</summary>
    static void FixReferences(object cloned, Dictionary<object, object> clones)
    {
        foreach (var field in FieldsOf(cloned.GetType()))
            if (field.GetValue(cloned) is { } value)
                field.SetValue(cloned, CopyOf(value, field, clones));
    }

    static object? CopyOf(object value, FieldInfo field, Dictionary<object, object> clones)
    {
        if (value is Delegate)
            return null;
        // Covers references inside the tree as well as data met before: two fields that hold the
        // same list share one list in the copy, and cycles end.
        if (clones.TryGetValue(value, out var known))
            return known;
        if (value is Node or Component || IsShared(value.GetType()))
            return value;
        if (value is Array array)
        {
            var copy = (Array)array.Clone();
            // Registered before the items are copied, so that an item referring back to the array
            // finds this copy.
            clones[value] = copy;
            if (!IsShared(array.GetType().GetElementType()!))
                for (var i = 0; i < copy.Length; i++)
                    if (copy.GetValue(i) is { } item)
                        copy.SetValue(CopyOf(item, field, clones), i);
            return copy;
        }

        if (IsCollection(value.GetType()))
            return CopyCollection(value, field, clones);
        if (value.GetType().GetCustomAttribute<DataAttribute>() is null)
            throw new InvalidOperationException(
                $"{field.DeclaringType!.Name}.{field.Name} holds a {value.GetType().Name}, which is not marked as data and can't be copied");
        var data = clone(value);
        clones[value] = data;
        FixReferences(data, clones);
        return data;
    }

    static object CopyCollection(object value, FieldInfo field, Dictionary<object, object> clones)
    {
        var copy = Activator.CreateInstance(value.GetType())!;
        clones[value] = copy;
        switch (value)
        {
            case IDictionary map:
                foreach (DictionaryEntry entry in map)
                    ((IDictionary)copy).Add(
                        CopyOf(entry.Key, field, clones)!, entry.Value is null ? null : CopyOf(entry.Value, field, clones));
                break;
            case IList list:
                foreach (var item in list)
                    ((IList)copy).Add(item is null ? null : CopyOf(item, field, clones));
                break;
            default:
                // Only HashSet gets here; it has no non-generic interface with Add, hence the call
                // by reflection.
                var add = value.GetType().GetMethod("Add")!;
                foreach (var item in (IEnumerable)value)
                    add.Invoke(copy, [CopyOf(item, field, clones)]);
                break;
        }

        return copy;
    }

    /// <summary>
    /// Matches the exact generic type, so a class derived from List isn't a collection here and
    /// goes through the data check instead.
    /// </summary>
    static bool IsCollection(Type type) => type.IsGenericType
        && (type.GetGenericTypeDefinition() is var t)
        && (t == typeof(List<>) || t == typeof(Dictionary<,>) || t == typeof(HashSet<>));

    /// <summary>Whether both trees can share values of this type: value types, assets and immutable objects.</summary>
    static bool IsShared(Type type)
    {
        if (plain.TryGetValue(type, out var known))
            return known;
        // Primitives are tested before the struct rule, since int has a field of type int and the
        // recursion would not end. A struct is shared only if all its fields are: Vector2 with two
        // floats is, one holding a List isn't.
        return plain[type] = type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(decimal)
            || typeof(Asset).IsAssignableFrom(type) || typeof(Picture).IsAssignableFrom(type) || typeof(Type).IsAssignableFrom(type)
            || typeof(Wait).IsAssignableFrom(type) || typeof(SKObject).IsAssignableFrom(type)
            || (type.IsValueType && AllFields(type).All(f => IsShared(f.FieldType)));
    }

    /// <summary>The fields of a type for which a shallow copy is not enough.</summary>
    static FieldInfo[] FieldsOf(Type type)
    {
        // Filters by declared type, so a field typed as object or an interface stays in and CopyOf
        // decides by its value.
        if (!fieldsOf.TryGetValue(type, out var fields))
            fieldsOf[type] = fields = [.. AllFields(type).Where(f => !IsShared(f.FieldType))];
        return fields;
    }

    /// <summary>
    /// Goes up class by class because GetFields leaves out the private fields of base classes.
    /// </summary>
    static IEnumerable<FieldInfo> AllFields(Type type)
    {
        // The fields of Component itself are set by Component.CloneFor.
        for (var t = type; t is not null && t != typeof(Component) && t != typeof(object) && t != typeof(ValueType); t = t.BaseType)
            foreach (var field in t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                yield return field;
    }
}
