using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Something to see. It draws itself when the engine asks, which is only when its place or its look changed.</summary>
public abstract class Graphic : Component
{
    /// <summary>Multiplied into what is drawn.</summary>
    public SKColor Color
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Repaint();
        }
    } = SKColors.White;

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

    /// <summary>Room beyond the rectangle that it may draw on.</summary>
    protected internal virtual Margins Bleed => default;

    /// <summary>Whether there is anything to draw at all.</summary>
    protected internal virtual bool HasLook => true;

    /// <summary>Draws into the rectangle from 0,0 to the size, y down, in canvas units.</summary>
    protected internal abstract void Paint(SKCanvas canvas, SKSize size, float alpha);

    protected void Repaint()
    {
        Version++;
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
}
