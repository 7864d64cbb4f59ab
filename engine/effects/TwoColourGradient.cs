using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Colours a graphic with a linear gradient, from the end colour at the bottom (or left) to the start colour.</summary>
public class TwoColourGradient : MeshEffect
{
    /// <summary>Shifts the gradient towards the end colour. Takes effect at the next rebuild.</summary>
    public float Offset;

    /// <summary>Left to right instead of bottom to top.</summary>
    public bool Horizontal { get; set => Change(ref field, value); }

    public SKColor StartColor { get; set => Change(ref field, value); } = SKColors.White;

    public SKColor EndColor { get; set => Change(ref field, value); } = SKColors.Black;

    public override void ModifyMesh(Mesh mesh)
    {
        if (mesh.Vertices.Count == 0)
            return;
        var least = mesh.Vertices.Min(At);
        var length = mesh.Vertices.Max(At) - least;
        mesh.Each(v => v with { Color = Colours.Mix(EndColor, StartColor, Math.Clamp((At(v) - least) / length - Offset, 0, 1)) });
    }

    float At(Vertex vertex) => Horizontal ? vertex.Position.X : vertex.Position.Y;

    void Change<T>(ref T field, T value)
    {
        field = value;
        Rebuild(GraphicPart.All);
    }
}
