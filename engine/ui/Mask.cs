using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Clips a node's descendants to its rectangle.</summary>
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

    /// <summary>The rounded clip rectangle, cached until the size or the radius changes.</summary>
    internal SKRoundRect Shape(SKSize size)
    {
        if (shape is null || shape.Rect.Size != size || shape.Radii[0].X != Corner)
            shape = new SKRoundRect(new SKRect(0, 0, size.Width, size.Height), Corner);
        return shape;
    }
}
