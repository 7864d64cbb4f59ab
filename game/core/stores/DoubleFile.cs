using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// A small file that is kept twice, so that one damaged from outside costs nothing. The first one is written first and
/// believed first. What can't be read is put aside under another name: it is neither lost nor in the way.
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

    /// <summary>Whatever the reader makes of the bytes; nothing when there is no file that it understands.</summary>
    internal T? Read<T>(Func<byte[], T?> read) where T : class
    {
        var isDamaged = false;
        foreach (var path in (string[])[First, Second])
        {
            if (!File.Exists(path))
                continue;
            if (Files.Read(path) is { } bytes && read(bytes) is { } value)
                return value;
            Log.Warning($"{path} can't be read and is put aside");
            Files.Move(path, path + ".broken");
            isDamaged = true;
        }

        if (isDamaged)
            Log.Error($"{Second}: what it held is lost, and so is its copy");
        return null;
    }
}
