using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Decodes PNG, JPEG and other image formats.</summary>
public static class ImageFile
{
    /// <summary>A small downloaded file can declare a size that would exhaust memory.</summary>
    const long MaxPixels = 1 << 24;

    /// <summary>The decoded image, or null if the bytes are not a valid image.</summary>
    public static SKImage? Read(ReadOnlySpan<byte> bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec is null || (long)codec.Info.Width * codec.Info.Height > MaxPixels)
            return null;
        using var pixels = SKBitmap.Decode(codec);
        return pixels is null ? null : SKImage.FromBitmap(pixels);
    }

    /// <summary>Like <see cref="Read"/>, but the image stays encoded until it is drawn. For images that are kept in large numbers.</summary>
    public static SKImage? ReadEncoded(ReadOnlySpan<byte> bytes)
    {
        using var decoded = Read(bytes);
        return decoded is null ? null : SKImage.FromEncodedData(bytes);
    }
}
