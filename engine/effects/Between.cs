namespace Gridora.Engine;

/// <summary>A range from which a random value is picked each time. A plain number converts to a constant.</summary>
public readonly record struct Between(float Minimum, float Maximum)
{
    public static implicit operator Between(float value) => new(value, value);

    public static implicit operator Between((float Minimum, float Maximum) bounds) => new(bounds.Minimum, bounds.Maximum);

    internal float Pick() => Minimum == Maximum ? Minimum : Chance.Float(Minimum, Maximum);
}
