namespace Gridora.Engine;

/// <summary>A component that animates over time, such as a clip player or a particle system.</summary>
public interface IMoving
{
    /// <summary>Called once per frame, before the updates, while the component is active and enabled.</summary>
    void Move();
}

/// <summary>Advances all running animations, in the order in which they started.</summary>
static class Motion
{
    // Removed entries are set to null and compacted later, so that a removal during iteration neither skips nor repeats one.
    static readonly List<Component?> moving = [];

    static Motion() => Statics.OnReset(moving.Clear);

    /// <summary>Registers a component from the next frame on. Components join when they start animating and leave when they stop.</summary>
    internal static void Join(Component component)
    {
        if (!moving.Contains(component))
            moving.Add(component);
    }

    internal static void Leave(Component component)
    {
        var place = moving.IndexOf(component);
        if (place >= 0)
            moving[place] = null;
    }

    internal static void Advance()
    {
        var count = moving.Count;
        for (var i = 0; i < count; i++)
            if (moving[i] is { IsOn: true } component)
                Steps.Run(component, static c => ((IMoving)c).Move());
        moving.RemoveAll(static c => c is null or { Dead: true });
    }
}
