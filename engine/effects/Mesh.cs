using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>A corner of a <see cref="Mesh"/>. Its place is in the node's own coordinates: from the pivot, y up.</summary>
public struct Vertex
{
    public Vector3 Place;
    public SKColor Color;

    /// <summary>Which point of the picture lies here: 0,0 is its lower left corner and 1,1 the upper right one.</summary>
    public Vector4 Texture;

    /// <summary>Two more sets of numbers, for the material.</summary>
    public Vector4 Second;
    public Vector4 Third;
}

/// <summary>The triangles that a graphic is drawn on, for effects that bend or colour it.</summary>
public sealed class Mesh
{
    public List<Vertex> Vertices { get; } = [];

    /// <summary>Numbers of vertices, three for each triangle.</summary>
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

    /// <summary>Changes each vertex in turn.</summary>
    public void Each(Func<Vertex, Vertex> change)
    {
        for (var i = 0; i < Vertices.Count; i++)
            Vertices[i] = change(Vertices[i]);
    }
}
