/*
 * Finds out by reflection which recurring callbacks a component's class overrides and caches the
 * answer per type, so that Steps.Create can put each new component only in the update lists it
 * needs.
 */
namespace Gridora.Engine;

/// <summary>The recurring callbacks that a component class overrides, so that the others can be skipped each frame.</summary>
[Flags]
enum StepKinds
{
    None = 0,
    Update = 1,
    LateUpdate = 2,
    RectChanged = 4,
    ClipApplied = 8,
}

static class StepKindsOf
{
    static readonly Dictionary<Type, StepKinds> known = [];

    static readonly (string Method, StepKinds Kind)[] methods =
    [
        (nameof(Component.OnUpdate), StepKinds.Update),
        (nameof(Component.OnLateUpdate), StepKinds.LateUpdate),
        (nameof(Component.OnRectChanged), StepKinds.RectChanged),
        (nameof(Component.OnClipApplied), StepKinds.ClipApplied),
    ];

    internal static StepKinds Steps(this Component component)
    {
        var type = component.GetType();
        if (known.TryGetValue(type, out var kinds))
            return kinds;
        foreach (var (method, kind) in methods)
        {
            const System.Reflection.BindingFlags Any = System.Reflection.BindingFlags.Instance
                | System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.NonPublic;
            // The look-up returns the most derived override, so one inherited from an intermediate
            // base class counts too; the declaring type is Component only if no class overrides
            // it.
            if (type.GetMethod(method, Any, [])!.DeclaringType != typeof(Component))
                kinds |= kind;
        }

        return known[type] = kinds;
    }
}
