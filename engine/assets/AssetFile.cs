namespace Gridora.Engine;

/// <summary>Which files hold which assets.</summary>
static class AssetFile
{
    /// <summary>The kind of asset in a file, by its ending; null when it holds none.</summary>
    internal static Type? KindOf(string path) => Path.GetExtension(path).ToLowerInvariant() switch
    {
        ".png" or ".jpg" => typeof(Sprite),
        ".wav" => typeof(SoundClip),
        _ => null,
    };

    /// <summary>The asset, named like its file, or null when the bytes make no sense.</summary>
    internal static Asset? Read(string path, byte[] bytes)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        try
        {
            if (KindOf(path) == typeof(SoundClip))
                return SoundClip.Read(name, bytes);
            if (KindOf(path) == typeof(Sprite) && ImageFile.Read(bytes) is { } image)
                return new Sprite(name, image);
        }
        catch (InvalidDataException)
        {
        }

        Log.Warning($"{path} can't be read");
        return null;
    }
}
