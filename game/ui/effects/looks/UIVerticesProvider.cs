using System.Numerics;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>A corner of a graphic's mesh.</summary>
public sealed record SimpleVertex(Vector3 position, Vector3 uv, SKColor color);

/// <summary>Tells of which corners the graphic of its node is made, each time it is rebuilt: three for each triangle.</summary>
public sealed class UIVerticesProvider : MeshEffect
{
    public event Action<UIVerticesProvider, List<SimpleVertex>>? VerticesUpdated;

    public override void ModifyMesh(Mesh mesh) => VerticesUpdated?.Invoke(this, [.. mesh.Triangles.Select(i => mesh.Vertices[i])
        .Select(v => new SimpleVertex(v.Place, new Vector3(v.Texture.X, v.Texture.Y, v.Texture.Z), v.Color))]);
}
