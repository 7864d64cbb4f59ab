using System.Text;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>The files of one bundle that is being built. Paths may contain "/".</summary>
public sealed class BundleContent
{
    internal SortedDictionary<string, byte[]> Files { get; } = new(StringComparer.Ordinal);

    /// <summary>The bundles of the same category whose assets this one refers to.</summary>
    public List<string> Dependencies { get; } = [];

    public void AddFile(string path, byte[] bytes) => Files.Add(path, bytes);

    /// <summary>Draws a picture into a PNG file; its bleed is cut off. Settings assets refer to it through the returned sprite.</summary>
    public Sprite AddPicture(string path, Picture picture, int width, int height)
    {
        using var bitmap = new SKBitmap(width, height);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            picture.Draw(canvas, new SKSize(width, height));
        }

        using var pixels = bitmap.PeekPixels();
        // Packing delays the first download, so speed matters more than size.
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1))!;
        AddFile(path + ".png", png.ToArray());
        return new Sprite(Path.GetFileName(path), picture);
    }

    /// <summary>Adds a settings asset and names it after the path, so that other settings can refer to it.</summary>
    public T AddSettings<T>(string path, T settings) where T : SettingsAsset
    {
        settings.Name = Path.GetFileName(path);
        AddFile(path + ".json", Encoding.UTF8.GetBytes(settings.ToJson()));
        return settings;
    }
}
