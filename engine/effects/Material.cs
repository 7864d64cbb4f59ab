using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Draws a graphic in a way of its own; <paramref name="look"/> draws it, or a part of it, as it is.</summary>
public delegate void MaterialDraw(Material material, Graphic graphic, SKCanvas canvas, SKSize size, Action look);

/// <summary>
/// A way to draw graphics: other colours, or a function that draws, with named values that it reads. Who shows it is drawn
/// again when a value changes.
/// </summary>
public sealed class Material : Asset
{
    Dictionary<string, float> floats = [];
    Dictionary<string, Vector4> vectors = [];
    Dictionary<string, SKImage> textures = [];

    /// <summary>No colours, only light and dark.</summary>
    public static Material Grey { get; } = new()
    {
        Name = "grey",
        Filter = SKColorFilter.CreateColorMatrix(
        [
            0.30f, 0.59f, 0.11f, 0, 0,
            0.30f, 0.59f, 0.11f, 0, 0,
            0.30f, 0.59f, 0.11f, 0, 0,
            0, 0, 0, 1, 0,
        ]),
    };

    public SKColorFilter? Filter { get; init; }

    public MaterialDraw? Draw { get; init; }

    internal int Version { get; private set; }

    public float GetFloat(string name) => floats.GetValueOrDefault(name);

    public Vector4 GetVector(string name) => vectors.GetValueOrDefault(name);

    public SKImage? GetTexture(string name) => textures.GetValueOrDefault(name);

    public void SetFloat(string name, float value) => Set(floats, name, value);

    public void SetVector(string name, Vector4 value) => Set(vectors, name, value);

    public void SetTexture(string name, SKImage value) => Set(textures, name, value);

    /// <summary>One with values of its own, for a single graphic.</summary>
    public Material Copy()
    {
        var copy = (Material)MemberwiseClone();
        copy.floats = new(floats);
        copy.vectors = new(vectors);
        copy.textures = new(textures);
        return copy;
    }

    void Set<T>(Dictionary<string, T> values, string name, T value)
    {
        if (values.TryGetValue(name, out var old) && EqualityComparer<T>.Default.Equals(old, value))
            return;
        values[name] = value;
        Version++;
        Picturing.Touch();
    }
}

/// <summary>A component that gives the graphics of its node another material than their own, asked when they are rebuilt.</summary>
public interface IMaterialHook
{
    Material? GetModifiedMaterial(Material? own);
}
