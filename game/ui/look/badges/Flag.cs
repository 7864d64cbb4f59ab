using System.Collections.Concurrent;
using Gridora.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Gridora.Ui.Look;

/// <summary>A country's flag by two-letter code, with an aspect ratio of 4:3. An unknown code gives a blank flag.</summary>
public sealed record Flag(string Country) : Picture
{
    static readonly ConcurrentDictionary<string, SKPicture?> flags = new();

    static string Folder => Path.Combine(AppContext.BaseDirectory, "content", "flags");

    /// <summary>Chalk suits dark backgrounds; on a chalk background use <see cref="RingOnChalk"/>.</summary>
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

    /// <summary>Preloads all flags. One with a coat of arms can take several frames to parse, and lists show many flags.</summary>
    internal static void ReadAll()
    {
        foreach (var file in Directory.EnumerateFiles(Folder))
            flags.GetOrAdd(Path.GetFileNameWithoutExtension(file), Read);
    }

    /// <summary>
    /// Returns null for an unknown flag. The code is untrusted input, so only two ASCII letters are accepted as a file name.
    /// </summary>
    static SKPicture? Read(string country)
    {
        var file = Path.Combine(Folder, country + ".svg");
        if (country.Length != 2 || !country.All(char.IsAsciiLetter) || !File.Exists(file))
            return null;
        using var document = new SKSvg();
        if (document.Load(file) is not { } drawing)
            return null;
        // Keep only the recorded drawing: the SVG document uses a hundred times as much memory.
        using var recorder = new SKPictureRecorder();
        drawing.Playback(recorder.BeginRecording(drawing.CullRect));
        return recorder.EndRecording();
    }
}
