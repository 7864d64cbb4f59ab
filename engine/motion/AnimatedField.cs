/*
 * Reads and writes a marked field of a node's component in place. Find takes the first component
 * whose type PlaceIn has an accessor for and binds the two together. Value then goes through that
 * accessor, with no further reflection or boxing.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Gridora.Engine;

/// <summary>
/// Accesses an <see cref="AnimatedAttribute"/> field of a component through a generated method, because plain reflection would allocate
/// every frame.
/// </summary>
sealed class AnimatedField<T>
{
    delegate ref T Place(Component component);

    /// <summary>
    /// Each T has its own dictionary, so the key omits it; null records a failed lookup, which is
    /// not repeated.
    /// </summary>
    static readonly Dictionary<(Type, string), Place?> places = [];

    readonly Component component;
    readonly Place place;

    AnimatedField(Component component, Place place)
    {
        this.component = component;
        this.place = place;
    }

    internal T Value
    {
        get => place(component);
        set => place(component) = value;
    }

    /// <summary>The field of that name on the first component that has one.</summary>
    internal static AnimatedField<T>? Find(Node node, string name)
    {
        foreach (var component in node.Components)
            if (PlaceIn(component.GetType(), name) is { } place)
                return new AnimatedField<T>(component, place);
        return null;
    }

    static Place? PlaceIn(Type type, string name)
    {
        if (places.TryGetValue((type, name), out var known))
            return known;
        FieldInfo? field = null;
        // GetField omits inherited private fields, so each base type is searched in turn; the most
        // derived match wins, even if rejected below.
        for (var t = type; t is not null && field is null; t = t.BaseType)
            field = t.GetField(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
        if (field?.FieldType != typeof(T) || field.GetCustomAttribute<AnimatedAttribute>() is null)
            return places[(type, name)] = null;
        // The final true skips visibility checks, so private fields work too.
        var method = new DynamicMethod($"{type.Name}.{name}", typeof(T).MakeByRefType(), [typeof(Component)], field.Module, true);
        var code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Castclass, field.DeclaringType!);
        // Loads the field's address, not its value, so assignments reach the component.
        code.Emit(OpCodes.Ldflda, field);
        code.Emit(OpCodes.Ret);
        return places[(type, name)] = method.CreateDelegate<Place>();
    }
}
