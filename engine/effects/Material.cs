using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Custom drawing for a graphic; <paramref name="look"/> draws the graphic, or a part of it, normally.</summary>
public delegate void MaterialDraw(Material material, Graphic graphic, SKCanvas canvas, SKSize size, Action look);

/// <summary>
/// Changes how graphics are drawn: a colour filter, or a draw function with named parameters. Graphics that use it are redrawn when a
/// parameter changes.
/// </summary>
public sealed class Material : Asset
{
    Dictionary<string, float> floats = [];
    Dictionary<string, Vector4> vectors = [];
    Dictionary<string, SKImage> textures = [];

    /// <summary>Greyscale.</summary>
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

    /// <summary>A copy with independent parameters, for a single graphic.</summary>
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
        Renderer.Touch();
    }
}

/// <summary>A component that replaces the material of its node's graphics. Queried when they are rebuilt.</summary>
public interface IMaterialHook
{
    Material? GetModifiedMaterial(Material? own);
}
