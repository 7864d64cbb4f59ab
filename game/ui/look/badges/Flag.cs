using System.Collections.Concurrent;
using Gridora.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Gridora.Ui.Look;

/// <summary>The flag of a country by its two letters. It is 4 wide to 3 high; an unknown country has an empty one.</summary>
public sealed record Flag(string Country) : Picture
{
    static readonly ConcurrentDictionary<string, SKSvg> flags = new();

    /// <summary>Chalk on dark grounds; on chalk it would not be seen.</summary>
    public SKColor Ring { get; init; } = Palette.Chalk;

    public static readonly SKColor RingOnChalk = Palette.Rgb(0x5C6F76);

    public override SKSize OwnSize => new(48, 36);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var shape = Recipes.Shape(SKRect.Create(size), size.Width * .16f);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.Fill(shape, Palette.Grey.Neutral);
        if (flags.GetOrAdd(Country.ToLowerInvariant(), Read).Picture is { } flag)
        {
            canvas.Save();
            canvas.Scale(size.Width / flag.CullRect.Width, size.Height / flag.CullRect.Height);
            canvas.DrawPicture(flag);
            canvas.Restore();
        }
        using var upper = Recipes.Shape(new(0, 0, size.Width, size.Height * .45f), 0);
        canvas.Fill(upper, new Ramp(SKColors.White.Fade(.3f), SKColors.White.Fade(.06f)));
        canvas.Restore();
        canvas.Border(shape, size.Width > 60 ? 4 : 3, Ring);
    }

    /// <summary>An empty drawing when there is none. Only two letters make a file name: the country comes from outside.</summary>
    static SKSvg Read(string country)
    {
        var flag = new SKSvg();
        var file = Path.Combine(AppContext.BaseDirectory, "content", "flags", country + ".svg");
        if (country.Length == 2 && country.All(char.IsAsciiLetter) && File.Exists(file))
            flag.Load(file);
        return flag;
    }
}
