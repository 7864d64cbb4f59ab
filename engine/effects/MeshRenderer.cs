/*
 * Turns a graphic into textured triangles that mesh effects can bend and colour. Invalidate only
 * sets flags; the work waits until Bounds or Paint is called. Build then makes a quad over the
 * graphic's area, lets the node's effects change it and converts the result to vertices, while
 * DrawLook rasterizes the graphic into the paint's shader. The two go stale separately, but a new
 * size renews both.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// Draws a graphic on a mesh. The graphic is rasterized once, untinted, and used as the texture, so changing vertex colours or positions
/// needs no new rasterization.
/// </summary>
sealed class MeshRenderer(Graphic graphic)
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    readonly SKPaint paint = new();
    readonly Mesh mesh = new();
    SKVertices? vertices;
    SKRect bounds;
    /// <summary>
    /// The region the texture covers, whereas the bounds enclose the vertices after the effects
    /// have moved them.
    /// </summary>
    SKRect area;
    SKSize size;
    float scale;
    bool meshIsOld = true;
    bool lookIsOld = true;

    internal Mesh Mesh => mesh;

    internal void Invalidate(bool look)
    {
        meshIsOld = true;
        // Accumulates, so a later mesh-only request can't cancel a pending redraw of the texture.
        lookIsOld |= look;
    }

    /// <summary>The drawn area, relative to the rectangle's top left corner, y down.</summary>
    internal SKRect Bounds(SKSize size)
    {
        if (meshIsOld || this.size != size)
            Build(size);
        return bounds;
    }

    internal void Paint(SKCanvas canvas, SKSize size, float alpha)
    {
        // Called for its side effect: it rebuilds stale vertices and sets the area that DrawLook
        // needs.
        Bounds(size);
        if (vertices is null)
            return;
        var wanted = Math.Min(2, Screen.ScaleFactor);
        if (lookIsOld || scale != wanted)
            DrawLook(wanted);
        paint.Color = SKColors.White.WithAlpha(Colours.Level(255 * alpha));
        // Only when one texel covers exactly one pixel. With a translation of 10.3, a left edge of
        // -4 and scale 2, the texture starts at 2.3; it is rounded to 2, so the translation
        // becomes 10.
        var matrix = canvas.TotalMatrix;
        if (matrix.SkewX == 0 && matrix.SkewY == 0 && matrix.Persp0 == 0 && matrix.Persp1 == 0
            && Math.Abs(matrix.ScaleX - scale) < 1e-4f && Math.Abs(matrix.ScaleY - scale) < 1e-4f)
        {
            // Snap to whole pixels to keep text sharp.
            matrix.TransX = MathF.Round(matrix.TransX + area.Left * scale) - area.Left * scale;
            matrix.TransY = MathF.Round(matrix.TransY + area.Top * scale) - area.Top * scale;
            canvas.SetMatrix(matrix);
        }

        canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
    }

    void Build(SKSize size)
    {
        lookIsOld |= this.size != size;
        meshIsOld = false;
        this.size = size;
        area = graphic.MeshArea(size);
        AddQuad();
        // Effects run in component order, each on the mesh the previous one left.
        for (var i = 0; i < graphic.Node.Components.Count; i++)
            if (graphic.Node.Components[i] is MeshEffect { Switched: true } effect)
                Steps.Run(effect, c => ((MeshEffect)c).ModifyMesh(mesh));
        vertices?.Dispose();
        vertices = null;
        bounds = SKRect.Empty;
        if (mesh.Triangles.Count == 0)
            return;
        var all = CollectionsMarshal.AsSpan(mesh.Vertices);
        var places = new SKPoint[all.Length];
        var points = new SKPoint[all.Length];
        var colours = new SKColor[all.Length];
        var corner = Corner;
        // Inverted extremes, so that the first vertex replaces all four sides.
        bounds = new SKRect(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        for (var i = 0; i < all.Length; i++)
        {
            // Flips y and moves the origin from the pivot to the top left: with a centred pivot
            // and a size of 100 by 40, (50, -20) becomes (100, 40).
            places[i] = new SKPoint(all[i].Position.X - corner.X, corner.Y - all[i].Position.Y);
            // In canvas units, not texels, so a new raster scale needs no new vertices.
            points[i] = new SKPoint(all[i].Texture.X * area.Width, (1 - all[i].Texture.Y) * area.Height);
            colours[i] = all[i].Color;
            bounds = new SKRect(
                Math.Min(bounds.Left, places[i].X), Math.Min(bounds.Top, places[i].Y),
                Math.Max(bounds.Right, places[i].X), Math.Max(bounds.Bottom, places[i].Y));
        }

        vertices = SKVertices.CreateCopy(
            SKVertexMode.Triangles, places, points, colours, [.. mesh.Triangles.Select(i => (ushort)i)]);
    }

    /// <summary>The rectangle's top left corner in the node's local coordinates.</summary>
    Vector2 Corner => new Vector2(-graphic.Rect.Pivot.X, 1 - graphic.Rect.Pivot.Y) * new Vector2(size.Width, size.Height);

    void AddQuad()
    {
        mesh.Clear();
        if (area.IsEmpty)
            return;
        var corner = Corner;
        Vertex At(float x, float y) => new()
        {
            Position = new Vector3(corner.X + area.Left + area.Width * x, corner.Y - area.Bottom + area.Height * y, 0),
            Color = graphic.Color,
            Texture = new Vector4(x, y, 0, 0),
        };
        var (a, b, c, d) = (mesh.Add(At(0, 0)), mesh.Add(At(0, 1)), mesh.Add(At(1, 1)), mesh.Add(At(1, 0)));
        mesh.AddTriangle(a, b, c);
        mesh.AddTriangle(c, d, a);
    }

    void DrawLook(float wanted)
    {
        lookIsOld = false;
        scale = wanted;
        // Rounded up so no edge is cut off, and at least 1 because a surface can't be empty.
        var info = new SKImageInfo(
            (int)Math.Max(1, MathF.Ceiling(area.Width * scale)), (int)Math.Max(1, MathF.Ceiling(area.Height * scale)));
        using var surface = SKSurface.Create(info, new SKSurfaceProperties(SKPixelGeometry.Unknown));
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(-area.Left, -area.Top);
        graphic.PaintUncoloured(surface.Canvas, size);
        using var image = surface.Snapshot();
        paint.Shader?.Dispose();
        // The inverse scale maps texels back to the canvas units of the texture points.
        paint.Shader = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, smooth, SKMatrix.CreateScale(1 / scale, 1 / scale));
    }
}
