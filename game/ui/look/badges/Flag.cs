using System.Collections.Concurrent;
using Gridora.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Gridora.Ui.Look;

/// <summary>The flag of a country by its two letters. It is 4 wide to 3 high; an unknown country has an empty one.</summary>
public sealed record Flag(string Country) : Picture
{
    static readonly ConcurrentDictionary<string, SKPicture?> flags = new();

    static string Folder => Path.Combine(AppContext.BaseDirectory, "content", "flags");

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
        if (flags.GetOrAdd(Country.ToLowerInvariant(), Read) is { } flag)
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

    /// <summary>Reads all flags. One with a coat of arms can take longer than several frames, and lists are full of them.</summary>
    internal static void ReadAll()
    {
        foreach (var file in Directory.EnumerateFiles(Folder))
            flags.GetOrAdd(Path.GetFileNameWithoutExtension(file), Read);
    }

    /// <summary>None when there is no such flag. Only two letters make a file name: the country comes from outside.</summary>
    static SKPicture? Read(string country)
    {
        var file = Path.Combine(Folder, country + ".svg");
        if (country.Length != 2 || !country.All(char.IsAsciiLetter) || !File.Exists(file))
            return null;
        using var document = new SKSvg();
        if (document.Load(file) is not { } drawing)
            return null;
        // Only what is drawn: the document around it takes a hundred times as much memory.
        using var recorder = new SKPictureRecorder();
        drawing.Playback(recorder.BeginRecording(drawing.CullRect));
        return recorder.EndRecording();
    }
}
