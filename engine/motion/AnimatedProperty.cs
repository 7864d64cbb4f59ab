using System.Reflection;

namespace Gridora.Engine;

/// <summary>
/// Accesses an <see cref="AnimatedAttribute"/> property of a component through delegates, because plain reflection would allocate every
/// frame.
/// </summary>
sealed class AnimatedProperty<T>(Func<T> get, Action<T> set)
{
    internal T Value
    {
        get => get();
        set => set(value);
    }

    /// <summary>The property of that name on the first component that has one.</summary>
    internal static AnimatedProperty<T>? Find(Node node, string name)
    {
        foreach (var component in node.Components)
            if (component.GetType().GetProperty(name) is { } property && property.PropertyType == typeof(T) && property.IsDefined(typeof(AnimatedAttribute)))
                return new(property.GetMethod!.CreateDelegate<Func<T>>(component), property.SetMethod!.CreateDelegate<Action<T>>(component));
        return null;
    }
}
