namespace Gridora.Engine;

/// <summary>A range from which a random value is picked each time. A plain number converts to a constant.</summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float value) => new(value, value);

    public static implicit operator Between((float Least, float Most) bounds) => new(bounds.Least, bounds.Most);

    internal float Pick() => Least == Most ? Least : Chance.Float(Least, Most);
}
