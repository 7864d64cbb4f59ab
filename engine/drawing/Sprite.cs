using SkiaSharp;

namespace Gridora.Engine;

/// <summary>A picture with a name: drawn by code, or pixels from a file.</summary>
public sealed class Sprite : Asset
{
    public Sprite(string name, Picture picture)
    {
        Name = name;
        Picture = picture;
    }

    public Sprite(string name, SKImage pixels) : this(name, new Pixels(pixels)) { }

    /// <summary>One white point, for plain areas.</summary>
    public static Sprite White { get; } = new("white", new Plain(SKColors.White));

    public Picture Picture { get; }

    /// <summary>The edges that keep their size when the sprite is stretched in nine parts, in its own units.</summary>
    public Margins Border { get; init; }

    public static implicit operator Sprite(Picture picture) => new("", picture);
}

/// <summary>An area of one colour.</summary>
public sealed record Plain(SKColor Colour) : Picture
{
    // A new one for every area in every picture would be most of what a scrolling list allocates.
    [ThreadStatic]
    static SKPaint? paint;

    public override bool Keep => false;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        paint ??= new SKPaint();
        paint.Color = Colour;
        canvas.DrawRect(0, 0, size.Width, size.Height, paint);
    }

    internal override void Draw(SKCanvas canvas, SKSize size, SKPaint ink)
    {
        paint ??= new SKPaint();
        paint.Color = Colour.WithAlpha((byte)(Colour.Alpha * ink.Color.Alpha / 255));
        paint.ColorFilter = ink.ColorFilter;
        canvas.DrawRect(0, 0, size.Width, size.Height, paint);
        paint.ColorFilter = null;
    }
}

/// <summary>Pixels that were loaded. They are freed when nothing shows them any more.</summary>
public sealed record Pixels(SKImage Image) : Picture
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public override bool Keep => false;

    public override SKSize OwnSize => new(Image.Width, Image.Height);

    public override void Draw(SKCanvas canvas, SKSize size) =>
        canvas.DrawImage(Image, new SKRect(0, 0, size.Width, size.Height), smooth);

    internal override void Draw(SKCanvas canvas, SKSize size, SKPaint ink) =>
        canvas.DrawImage(Image, new SKRect(0, 0, size.Width, size.Height), smooth, ink);
}
