namespace Gridora.Engine;

/// <summary>Maps file extensions to asset types and decodes the files.</summary>
static class AssetFile
{
    /// <summary>The asset type for a file's extension; null if it is not an asset file.</summary>
    internal static Type? KindOf(string path) => Path.GetExtension(path).ToLowerInvariant() switch
    {
        ".png" or ".jpg" => typeof(Sprite),
        ".wav" => typeof(SoundClip),
        _ => null,
    };

    /// <summary>Decodes an asset and names it after its file. Null if the bytes are invalid.</summary>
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
