namespace Gridora.Ui;

/// <summary>A frequency that sweeps exponentially between two values. A plain number converts to a constant frequency.</summary>
public readonly record struct Glide(float From, float To)
{
    public static implicit operator Glide(float value) => new(value, value);

    public static implicit operator Glide((float From, float To) way) => new(way.From, way.To);

    /// <summary>The frequency at a fraction (0 to 1) of the sweep.</summary>
    public float At(float share) => From == To ? From : From * MathF.Pow(To / From, share);
}
