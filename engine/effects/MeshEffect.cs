namespace Gridora.Engine;

/// <summary>
/// Modifies the mesh of its node's graphics. The mesh starts as one quad in the graphic's colour; a text is also one quad, whose colours
/// are interpolated across the glyphs. Called only when the graphic is rebuilt.
/// </summary>
public abstract class MeshEffect : Component
{
    /// <summary>Changes or replaces vertices and triangles.</summary>
    public abstract void ModifyMesh(Mesh mesh);

    /// <summary>Requests a rebuild of the mesh only, or of the whole graphic.</summary>
    protected void Rebuild(GraphicPart part)
    {
        if (Node is null)
            return;
        foreach (var graphic in Node.GetAll<Graphic>())
            graphic.Rebuild(part);
    }

    protected internal override void OnEnabled() => Rebuild(GraphicPart.All);

    protected internal override void OnDisabled() => Rebuild(GraphicPart.All);
}
