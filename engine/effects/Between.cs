namespace Gridora.Engine;

/// <summary>A value that differs each time within two bounds. A plain number is always the same.</summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float value) => new(value, value);

    public static implicit operator Between((float Least, float Most) bounds) => new(bounds.Least, bounds.Most);

    internal float Pick() => Least == Most ? Least : Chance.Float(Least, Most);
}
