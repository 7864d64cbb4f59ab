using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Colours a graphic from one side to the other: from the end colour below, or at the left, to the start colour.</summary>
public class TwoColourGradient : MeshEffect
{
    /// <summary>Shifts the colours towards the end colour. A new value shows at the next rebuild.</summary>
    public float Offset;

    /// <summary>From left to right instead of upwards.</summary>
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

    float At(Vertex vertex) => Horizontal ? vertex.Place.X : vertex.Place.Y;

    void Change<T>(ref T field, T value)
    {
        field = value;
        Rebuild(GraphicPart.All);
    }
}
