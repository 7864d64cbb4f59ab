using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Rotates its node's image about the vertical axis and enlarges the nearer side to simulate perspective.</summary>
public sealed class SkewedImage : MeshEffect
{
    /// <summary>How much the sides grow and shrink at a quarter turn, in canvas units.</summary>
    public float perspective;

    /// <summary>Subdivisions in each direction; more give a smoother result.</summary>
    public int tessellation = 6;

    /// <summary>In degrees.</summary>
    public float Rotation
    {
        get;
        set
        {
            field = value;
            Rect.Rotation = Rect.Rotation with { Y = value };
            Rebuild(GraphicPart.Vertices);
        }
    }

    public override void ModifyMesh(Mesh mesh)
    {
        if (mesh.Triangles.Count < 3)
            return;
        var (low, high) = (mesh.Vertices[mesh.Triangles[0]], mesh.Vertices[mesh.Triangles[2]]);
        var grown = MathF.Sin(Rotation * MathF.PI / 180) * perspective;
        mesh.Clear();
        for (var row = 0; row <= tessellation; row++)
            for (var column = 0; column <= tessellation; column++)
            {
                var (x, y) = ((float)column / tessellation, (float)row / tessellation);
                var place = new Vector3(float.Lerp(low.Position.X, high.Position.X, x), float.Lerp(low.Position.Y, high.Position.Y, y), 0);
                place.Y += grown * (2 * x - 1) * (1 - 2 * y);
                mesh.Add(low with { Position = place, Texture = low.Texture with
                {
                    X = float.Lerp(low.Texture.X, high.Texture.X, x),
                    Y = float.Lerp(low.Texture.Y, high.Texture.Y, y),
                } });
            }

        for (var row = 0; row < tessellation; row++)
            for (var column = 0; column < tessellation; column++)
            {
                var corner = row * (tessellation + 1) + column;
                var above = corner + tessellation + 1;
                mesh.AddTriangle(above, corner + 1, corner);
                mesh.AddTriangle(above + 1, corner + 1, above);
            }
    }
}
