namespace Gridora.Engine;

/// <summary>
/// Changes the mesh that the graphics of its node are drawn on. At first that is one quad in the graphic's colour; around a
/// text it is one quad too, whose colours are blended over the letters. It is asked only when the graphic is rebuilt.
/// </summary>
public abstract class MeshEffect : Component
{
    /// <summary>Changes or replaces vertices and triangles.</summary>
    public abstract void ModifyMesh(Mesh mesh);

    /// <summary>Asks for a new mesh, or for all of the graphic anew.</summary>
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
