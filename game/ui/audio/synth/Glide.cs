namespace Gridora.Ui;

/// <summary>A frequency that moves from one to another, in steps that sound even. A plain number stays.</summary>
readonly record struct Glide(float From, float To)
{
    public static implicit operator Glide(float value) => new(value, value);

    public static implicit operator Glide((float From, float To) way) => new(way.From, way.To);

    /// <summary>Where it is after a share (0 to 1) of the way.</summary>
    public float At(float share) => From == To ? From : From * MathF.Pow(To / From, share);
}
