/*
 * Replaces a graphic's mesh with a strip of vertical slices whose vertex colours form the
 * gradient. ModifyMesh takes two corners from the old mesh, adds a vertex pair at the left edge,
 * at steps through the blend area and at the right edge, then joins neighbouring pairs with two
 * triangles. ColorAt picks the colour of an inner pair, using ShareAt for its progress through a
 * blend band.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Colours a graphic from left to right in two or three colours, which blend only in a band around the centre.</summary>
public sealed class GradientMeshEffect : MeshEffect
{
    /// <summary>With three colours, the distance of each blend band from the centre.</summary>
    const float BandDistance = 0.225f;

    public int numOfSegments = 4;
    public SKColor LeftColor = SKColors.White;
    public SKColor MiddleColor = SKColors.White;
    public SKColor RightColor = SKColors.White;
    public bool UseThreeColors;
    public float BlendCenter = 0.5f;
    public float BlendWidth = 0.2f;

    float Band => UseThreeColors ? BandDistance : 0;

    public override void ModifyMesh(Mesh mesh)
    {
        if (mesh.Triangles.Count < 3)
            return;
        // The first and third indices of the first triangle are taken as opposite corners, so the
        // graphic is treated as a single rectangle. They must be read before Clear.
        var (low, high) = (mesh.Vertices[mesh.Triangles[0]], mesh.Vertices[mesh.Triangles[2]]);
        mesh.Clear();
        AddEdge(0, LeftColor);
        // With the defaults, inner edges run from 0.4 to 0.6 in steps of 0.05. Three colours widen
        // this to 0.175 to 0.825 in steps of 0.1625.
        var u = Math.Max(Math.Max(BlendCenter - BlendWidth / 2, 0) - Band, 0);
        var step = (BlendWidth + 2 * Band) / numOfSegments;
        for (var i = 0; i <= numOfSegments && u < 1; i++, u += step)
            AddEdge(u, ColorAt(u));
        AddEdge(1, RightColor);
        for (var left = 0; left < mesh.Vertices.Count - 2; left += 2)
        {
            mesh.AddTriangle(left, left + 1, left + 3);
            mesh.AddTriangle(left + 3, left + 2, left);
        }

        void AddEdge(float at, SKColor color)
        {
            foreach (var end in (Vertex[])[low, high])
                mesh.Add(end with
                {
                    Position = new Vector3(float.Lerp(low.Position.X, high.Position.X, at), end.Position.Y, end.Position.Z),
                    Texture = end.Texture with { X = float.Lerp(low.Texture.X, high.Texture.X, at) },
                    Color = color,
                });
        }
    }

    SKColor ColorAt(float u)
    {
        if (!UseThreeColors)
        {
            var share = ShareAt(u, BlendCenter);
            // Smoothstep easing: with the defaults, u = 0.45 has share 0.25, which becomes about
            // 0.156.
            return Palette.Mix(LeftColor, RightColor, share * share * (3 - 2 * share));
        }

        // Both sides reach MiddleColor at BlendCenter as long as BlendWidth is at most 0.45, twice
        // BandDistance.
        return u > BlendCenter
            ? Palette.Mix(MiddleColor, RightColor, ShareAt(u, BlendCenter + Band))
            : Palette.Mix(LeftColor, MiddleColor, ShareAt(u, BlendCenter - Band));
    }

    float ShareAt(float u, float centre) => Math.Clamp((u - centre) / BlendWidth + 0.5f, 0, 1);
}
