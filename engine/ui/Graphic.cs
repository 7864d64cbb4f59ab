using SkiaSharp;

namespace Gridora.Engine;

/// <summary>What to make anew of a graphic: only the mesh it is drawn on, or also its look, material and layout.</summary>
public enum GraphicPart { Vertices, All }

/// <summary>Something to see. It draws itself when the engine asks, which is only when its place or its look changed.</summary>
public abstract class Graphic : Component
{
    SKColor color = SKColors.White;
    MeshLook? bent;
    Material? shownMaterial;
    int refreshed = -1;

    /// <summary>Multiplied into what is drawn.</summary>
    public SKColor Color
    {
        get => color;
        set => Set(ref color, value);
    }

    /// <summary>Another way to draw it, such as <see cref="Engine.Material.Grey"/>.</summary>
    public Material? Material { get; set => Set(ref field, value); }

    /// <summary>Whether the pointer can meet it, also where it is transparent.</summary>
    public bool TakesHits
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Touch();
        }
    } = true;

    /// <summary>Raised with every change of the look: what was drawn before is out of date.</summary>
    internal int Version { get; private set; }

    internal ShownBefore Before;

    /// <summary>Two pictures of it are the same when this is.</summary>
    internal long Look
    {
        get
        {
            Refresh();
            return ((long)Version << 32) | (uint)(shownMaterial?.Version ?? 0);
        }
    }

    /// <summary>The mesh it is drawn on, when an effect has changed that.</summary>
    public Mesh? Mesh => bent?.Mesh;

    /// <summary>Room beyond the rectangle that it may draw on.</summary>
    protected internal virtual Margins Bleed => default;

    /// <summary>An order among the canvases that it has without one.</summary>
    protected internal virtual int? OwnOrder => null;

    /// <summary>Whether there is anything to draw at all.</summary>
    protected internal virtual bool HasLook => true;

    /// <summary>Draws into the rectangle from 0,0 to the size, y down, in canvas units.</summary>
    protected internal abstract void Paint(SKCanvas canvas, SKSize size, float alpha);

    /// <summary>What a mesh is laid around: all that it draws on. From the upper left corner, y down.</summary>
    protected internal virtual SKRect MeshArea(SKSize size)
    {
        var bleed = Bleed;
        return new SKRect(-bleed.Left, -bleed.Top, size.Width + bleed.Right, size.Height + bleed.Bottom);
    }

    /// <summary>Whether it draws with the material's colours by itself, which is cheaper than changing them afterwards.</summary>
    protected virtual bool UsesFilter => false;

    /// <summary>The colours of the material it is drawn with.</summary>
    protected SKColorFilter? Filter => shownMaterial?.Filter;

    /// <summary>Asks for a new mesh, or for everything anew. Nobody does so unasked.</summary>
    public void Rebuild(GraphicPart part = GraphicPart.All)
    {
        if (part == GraphicPart.All)
        {
            Rect.MarkLayout();
            Repaint();
            return;
        }

        Version++;
        bent?.Forget(look: false);
        Touch();
    }

    /// <summary>The part of the page that it draws on, from its upper left corner, y down.</summary>
    internal SKRect Reach(SKSize size)
    {
        Refresh();
        return bent?.Bounds(size) ?? MeshArea(size);
    }

    /// <summary>Draws it with all its effects.</summary>
    internal void Draw(SKCanvas canvas, SKSize size, float alpha)
    {
        Refresh();
        if (shownMaterial?.Draw is null)
            DrawPlain(canvas, size, alpha);
        else
            DrawSpecial(shownMaterial, canvas, size, alpha);
    }

    /// <summary>Draws what is spread over a mesh, which brings its own colours.</summary>
    internal void PaintUncoloured(SKCanvas canvas, SKSize size)
    {
        var own = color;
        color = SKColors.White;
        PaintFiltered(canvas, size, 1);
        color = own;
    }

    protected void Repaint()
    {
        Version++;
        bent?.Forget(look: true);
        Touch();
    }

    /// <summary>Sets a field and asks for a new picture when the value is another one.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Repaint();
    }

    /// <summary>Looks after a change for the effects and the material in force.</summary>
    void Refresh()
    {
        if (refreshed == Version)
            return;
        refreshed = Version;
        shownMaterial = Material;
        var bends = false;
        for (var i = 0; i < Node.Components.Count; i++)
            if (Node.Components[i] is IMaterialHook hook and Component { Switched: true })
                shownMaterial = hook.GetModifiedMaterial(shownMaterial);
            else if (Node.Components[i] is MeshEffect { Switched: true })
                bends = true;
        bent = bends ? bent ?? new MeshLook(this) : null;
    }

    // On its own, since the function in it is allocated with the call.
    void DrawSpecial(Material material, SKCanvas canvas, SKSize size, float alpha) =>
        material.Draw!(material, this, canvas, size, () => DrawPlain(canvas, size, alpha));

    void DrawPlain(SKCanvas canvas, SKSize size, float alpha)
    {
        if (bent is null)
            PaintFiltered(canvas, size, alpha);
        else
            bent.Paint(canvas, size, alpha);
    }

    void PaintFiltered(SKCanvas canvas, SKSize size, float alpha)
    {
        if (Filter is null || UsesFilter)
        {
            Paint(canvas, size, alpha);
            return;
        }

        using var filtering = new SKPaint { ColorFilter = Filter };
        canvas.SaveLayer(MeshArea(size), filtering);
        Paint(canvas, size, alpha);
        canvas.Restore();
    }
}
