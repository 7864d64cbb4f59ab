using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Reads PNG, JPEG and the like.</summary>
public static class ImageFile
{
    /// <summary>A few downloaded bytes can claim a size that no memory holds.</summary>
    const long MostPixels = 1 << 24;

    /// <summary>The picture, or null when the bytes are none.</summary>
    public static SKImage? Read(ReadOnlySpan<byte> bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec is null || (long)codec.Info.Width * codec.Info.Height > MostPixels)
            return null;
        using var pixels = SKBitmap.Decode(codec);
        return pixels is null ? null : SKImage.FromBitmap(pixels);
    }
}
