using System.Diagnostics.CodeAnalysis;

namespace Gridora.Engine;

public static class Life
{
    /// <summary>False if null or destroyed. A plain null check doesn't detect the latter.</summary>
    public static bool Alive([NotNullWhen(true)] this Node? node) => node is { IsDead: false };

    public static bool Alive([NotNullWhen(true)] this Component? component) => component is { Dead: false };

    /// <summary>Guards engine calls: on a destroyed object it logs a warning and returns false.</summary>
    internal static bool MayUse(this Node node, string call)
    {
        if (node.IsDead)
            Log.Warning($"{node.Path}: {call} on a destroyed object does nothing");
        return !node.IsDead;
    }

    internal static bool MayUse(this Component component, string call)
    {
        if (component.Dead)
            Log.Warning($"{component.Node.Path}: {call} on a destroyed {component.GetType().Name} does nothing");
        return !component.Dead;
    }
}
