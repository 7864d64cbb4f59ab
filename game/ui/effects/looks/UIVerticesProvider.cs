using System.Numerics;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

public sealed record SimpleVertex(Vector3 position, Vector3 uv, SKColor color);

/// <summary>Reports the vertices of its node's graphic, three per triangle, each time the mesh is rebuilt.</summary>
public sealed class UIVerticesProvider : MeshEffect
{
    public event Action<UIVerticesProvider, List<SimpleVertex>>? VerticesUpdated;

    public override void ModifyMesh(Mesh mesh) => VerticesUpdated?.Invoke(this, [.. mesh.Triangles.Select(i => mesh.Vertices[i])
        .Select(v => new SimpleVertex(v.Position, new Vector3(v.Texture.X, v.Texture.Y, v.Texture.Z), v.Color))]);
}
