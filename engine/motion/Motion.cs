namespace Gridora.Engine;

/// <summary>Something that moves by itself with time: a clip player, a burst of particles.</summary>
public interface IMoving
{
    /// <summary>Called once a frame, before the updates, while the component is on.</summary>
    void Move();
}

/// <summary>Moves all that moves by itself, in the order in which it began to.</summary>
static class Motion
{
    // Who leaves while the others still move is only crossed out: nobody may be passed over or moved twice.
    static readonly List<Component?> moving = [];

    static Motion() => Statics.OnReset(moving.Clear);

    /// <summary>Takes part from the next frame on. A component joins when it has something to move and leaves when it hasn't.</summary>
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
