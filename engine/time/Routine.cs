using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Gridora.Engine;

/// <summary>The handle of a method that runs over many frames, pausing at each yield.</summary>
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

public static class RoutineQuestions
{
    /// <summary>
    /// Whether it still goes on. Ask this, never whether the handle is set: a routine may end inside the call
    /// that starts it, and one that was cut off clears no field.
    /// </summary>
    public static bool IsRunning([NotNullWhen(true)] this Routine? routine) => routine is { Running: true };
}
