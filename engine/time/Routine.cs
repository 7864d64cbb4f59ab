using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Gridora.Engine;

/// <summary>The handle of a coroutine: a method that runs over many frames, pausing at each yield.</summary>
public sealed class Routine
{
    internal Routine(Component owner, IEnumerator body)
    {
        Owner = owner;
        Parts.Push(body);
    }

    internal Component Owner { get; }

    internal Stack<IEnumerator> Parts { get; } = new();

    internal List<Routine> Followers { get; } = [];

    internal bool Running { get; set; } = true;
}

public static class RoutineExtensions
{
    /// <summary>
    /// Whether the routine is still running. Use this instead of a null check: a routine may finish inside the call that starts it, and a
    /// stopped one doesn't clear the field that holds it.
    /// </summary>
    public static bool IsRunning([NotNullWhen(true)] this Routine? routine) => routine is { Running: true };
}
