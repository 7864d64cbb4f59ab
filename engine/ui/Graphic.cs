using SkiaSharp;

namespace Gridora.Engine;

/// <summary>What to rebuild of a graphic: only its mesh, or also its appearance, material and layout.</summary>
public enum GraphicPart { Vertices, All }

/// <summary>A visible component. The engine redraws it only when its area of the screen is dirty.</summary>
public abstract class Graphic : Component
{
    SKColor color = SKColors.White;
    MeshRenderer? meshRenderer;
    Material? shownMaterial;
    int refreshed = -1;

    /// <summary>The tint, multiplied into what is drawn.</summary>
    public SKColor Color
    {
        get => color;
        set => Set(ref color, value);
    }

    /// <summary>An optional material, such as <see cref="Engine.Material.Grey"/>.</summary>
    public Material? Material { get; set => Set(ref field, value); }

    /// <summary>Whether it receives pointer hits, including on its transparent parts.</summary>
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

    /// <summary>Incremented on every change of appearance.</summary>
    internal int Version { get; private set; }

    internal ShownBefore Before;

    /// <summary>A combined version of the graphic and its material: equal values mean an identical appearance.</summary>
    internal long Look
    {
        get
        {
            Refresh();
            return ((long)Version << 32) | (uint)(shownMaterial?.Version ?? 0);
        }
    }

    /// <summary>The mesh it is drawn on; null unless it has a mesh effect.</summary>
    public Mesh? Mesh => meshRenderer?.Mesh;

    /// <summary>How far it may draw outside its rectangle.</summary>
    protected internal virtual Margins Bleed => default;

    /// <summary>Its own sort order among the canvases, with which it needs no canvas.</summary>
    protected internal virtual int? OwnOrder => null;

    /// <summary>Whether there is anything to draw at all.</summary>
    protected internal virtual bool HasLook => true;

    /// <summary>Draws into the rectangle from 0,0 to the size, y down, in canvas units.</summary>
    protected internal abstract void Paint(SKCanvas canvas, SKSize size, float alpha);

    /// <summary>The area that its mesh covers: everything it draws on, relative to its top left corner, y down.</summary>
    protected internal virtual SKRect MeshArea(SKSize size)
    {
        var bleed = Bleed;
        return new SKRect(-bleed.Left, -bleed.Top, size.Width + bleed.Right, size.Height + bleed.Bottom);
    }

    /// <summary>Whether it applies the material's colour filter itself, which is cheaper than filtering a layer afterwards.</summary>
    protected virtual bool UsesFilter => false;

    /// <summary>The colour filter of the effective material.</summary>
    protected SKColorFilter? Filter => shownMaterial?.Filter;

    /// <summary>Whether a material or a mesh effect changes what it draws.</summary>
    private protected bool HasEffects => shownMaterial is not null || meshRenderer is not null;

    /// <summary>Requests a rebuild of the mesh only, or of everything. Effects must call this when their parameters change.</summary>
    public void Rebuild(GraphicPart part = GraphicPart.All)
    {
        if (part == GraphicPart.All)
        {
            Rect.MarkLayout();
            Repaint();
            return;
        }

        Version++;
        meshRenderer?.Invalidate(look: false);
        Touch();
    }

    /// <summary>The area it draws on, relative to its top left corner, y down.</summary>
    internal SKRect Reach(SKSize size)
    {
        Refresh();
        return meshRenderer?.Bounds(size) ?? MeshArea(size);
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

    /// <summary>Draws it untinted, as the texture for a mesh whose vertices supply the colours.</summary>
    internal void PaintUncoloured(SKCanvas canvas, SKSize size)
    {
        var own = color;
        color = SKColors.White;
        PaintFiltered(canvas, size, 1);
        color = own;
    }

    /// <summary>Redraws it after a change that leaves its size and effects alone. Much cheaper than <see cref="Repaint"/>.</summary>
    protected void Redraw() => Renderer.Redraw(this);

    protected void Repaint()
    {
        Version++;
        meshRenderer?.Invalidate(look: true);
        Touch();
    }

    /// <summary>Sets a field and requests a redraw if the value changed.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Repaint();
    }

    /// <summary>After a change, looks up the active mesh effects and the effective material.</summary>
    void Refresh()
    {
        if (refreshed == Version)
            return;
        refreshed = Version;
        shownMaterial = Material;
        var hasMeshEffect = false;
        for (var i = 0; i < Node.Components.Count; i++)
            if (Node.Components[i] is IMaterialHook hook and Component { Switched: true })
                shownMaterial = hook.GetModifiedMaterial(shownMaterial);
            else if (Node.Components[i] is MeshEffect { Switched: true })
                hasMeshEffect = true;
        meshRenderer = hasMeshEffect ? meshRenderer ?? new MeshRenderer(this) : null;
    }

    // A separate method, so that the closure is allocated only on this path.
    void DrawSpecial(Material material, SKCanvas canvas, SKSize size, float alpha) =>
        material.Draw!(material, this, canvas, size, () => DrawPlain(canvas, size, alpha));

    void DrawPlain(SKCanvas canvas, SKSize size, float alpha)
    {
        if (meshRenderer is null)
            PaintFiltered(canvas, size, alpha);
        else
            meshRenderer.Paint(canvas, size, alpha);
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
