using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>A vertex of a <see cref="Mesh"/>. Its position is in the node's local coordinates: origin at the pivot, y up.</summary>
public struct Vertex
{
    public Vector3 Position;
    public SKColor Color;

    /// <summary>Texture coordinates: 0,0 is the bottom left corner and 1,1 the top right.</summary>
    public Vector4 Texture;

    /// <summary>Two extra coordinate sets, for use by the material.</summary>
    public Vector4 Second;
    public Vector4 Third;
}

/// <summary>The triangles that a graphic is drawn on, for effects that deform or colour it.</summary>
public sealed class Mesh
{
    public List<Vertex> Vertices { get; } = [];

    /// <summary>Vertex indices, three per triangle.</summary>
    public List<int> Triangles { get; } = [];

    public void Clear()
    {
        Vertices.Clear();
        Triangles.Clear();
    }

    public int Add(Vertex vertex)
    {
        Vertices.Add(vertex);
        return Vertices.Count - 1;
    }

    public void AddTriangle(int a, int b, int c)
    {
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }

    /// <summary>Replaces each vertex with the function's result.</summary>
    public void Each(Func<Vertex, Vertex> change)
    {
        for (var i = 0; i < Vertices.Count; i++)
            Vertices[i] = change(Vertices[i]);
    }
}
