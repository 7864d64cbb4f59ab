using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// A small file stored in two copies, so that corruption of one loses nothing. The first copy is written first and read first. An
/// unreadable copy is renamed to "*.broken", so it is neither lost nor read again.
/// </summary>
readonly record struct DoubleFile(string First, string Second)
{
    internal bool Exists => File.Exists(First) || File.Exists(Second);

    internal bool Write(byte[] bytes)
    {
        if (!Files.Write(First, bytes))
            return false;
        Files.Write(Second, bytes);
        return true;
    }

    internal bool Delete() => Files.Delete(First) & Files.Delete(Second);

    /// <summary>Parses the first readable copy; returns null if there is none.</summary>
    internal T? Read<T>(Func<byte[], T?> read) where T : class
    {
        var isDamaged = false;
        foreach (var path in (string[])[First, Second])
        {
            if (!File.Exists(path))
                continue;
            if (Files.Read(path) is { } bytes && read(bytes) is { } value)
                return value;
            Files.SetAside(path);
            isDamaged = true;
        }

        if (isDamaged)
            Log.Error($"{Second}: no readable copy exists, so the data is lost");
        return null;
    }
}
