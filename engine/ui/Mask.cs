using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Shows what lies below a node only inside its rectangle.</summary>
public sealed class Mask : Component
{
    SKRoundRect? shape;

    /// <summary>Radius of the corners in canvas units.</summary>
    public float Corner
    {
        get;
        set
        {
            field = value;
            Touch();
        }
    }

    /// <summary>The rounded rectangle to cut with, made again only for another size.</summary>
    internal SKRoundRect Shape(SKSize size)
    {
        if (shape is null || shape.Rect.Size != size || shape.Radii[0].X != Corner)
            shape = new SKRoundRect(new SKRect(0, 0, size.Width, size.Height), Corner);
        return shape;
    }
}
