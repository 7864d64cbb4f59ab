using SkiaSharp;

namespace Gridora.Engine;

/// <summary>A named picture: drawn by code, or loaded from an image file.</summary>
public sealed class Sprite : Asset
{
    public Sprite(string name, Picture picture)
    {
        Name = name;
        Picture = picture;
    }

    public Sprite(string name, SKImage pixels) : this(name, new Pixels(pixels)) { }

    /// <summary>Solid white, for plain coloured areas.</summary>
    public static Sprite White { get; } = new("white", new Plain(SKColors.White));

    public Picture Picture { get; }

    /// <summary>The nine-slice borders, which keep their size when the sprite is stretched, in the sprite's own units.</summary>
    public Margins Border { get; init; }

    public static implicit operator Sprite(Picture picture) => new("", picture);
}

/// <summary>An area of one colour.</summary>
public sealed record Plain(SKColor Colour) : Picture
{
    // Reused: a new paint per draw would be most of a scrolling list's allocations.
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

/// <summary>A loaded bitmap, cached at the size at which it is shown. Its pixels are freed when it is no longer referenced.</summary>
public sealed record Pixels(SKImage Image) : Picture
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public override SKSize OwnSize => new(Image.Width, Image.Height);

    public override void Draw(SKCanvas canvas, SKSize size) =>
        canvas.DrawImage(Image, new SKRect(0, 0, size.Width, size.Height), smooth);
}
