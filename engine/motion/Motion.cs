namespace Gridora.Engine;

/// <summary>Something that moves by itself with time: a clip player, a burst of particles.</summary>
public interface IMoving
{
    /// <summary>Called once a frame, before the updates, while the component is on.</summary>
    void Move();
}

/// <summary>Moves all that moves by itself, in the order of its creation.</summary>
static class Motion
{
    static readonly List<Component> moving = [];

    static Motion() => Statics.OnReset(moving.Clear);

    /// <summary>Takes part from now on. A component joins when it has something to move and leaves when it hasn't.</summary>
    internal static void Join(Component component)
    {
        if (!moving.Contains(component))
            moving.Add(component);
    }

    internal static void Leave(Component component) => moving.Remove(component);

    internal static void Advance()
    {
        if (moving.Count == 0)
            return;
        foreach (var component in moving.ToArray())
            if (component.IsOn)
                Steps.Run(component, static c => ((IMoving)c).Move());
    }
}
