namespace Gridora.Engine;

/// <summary>
/// An atomic file write: data goes to a temporary file that replaces the target only when complete, so a crash leaves the old file intact.
/// Disposing it earlier deletes the temporary file.
/// </summary>
sealed class AtomicFile : IDisposable
{
    static readonly HashSet<string> inUse = [];

    readonly string target;
    readonly string temporary;
    FileStream? stream;

    AtomicFile(string target)
    {
        this.target = target;
        // Concurrent writes to one target need different names. Names are reused, so that leftovers from a killed process are overwritten.
        lock (inUse)
        {
            temporary = target + ".part";
            for (var i = 2; !inUse.Add(temporary); i++)
                temporary = $"{target}.part{i}";
        }
    }

    /// <summary>Creates the temporary file and any missing folders; null on failure.</summary>
    internal static AtomicFile? Create(string target, bool ownerOnly = false)
    {
        var file = new AtomicFile(target);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(target))!);
            File.Delete(file.temporary);
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, BufferSize = 0 };
            if (ownerOnly && !OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            file.stream = new FileStream(file.temporary, options);
            return file;
        }
        catch (Exception e) when (Files.IsFault(e))
        {
            file.Dispose();
            return null;
        }
    }

    internal bool Write(ReadOnlySpan<byte> bytes)
    {
        try
        {
            stream!.Write(bytes);
            return true;
        }
        catch (Exception e) when (Files.IsFault(e))
        {
            return false;
        }
    }

    /// <summary>Flushes the data to disk and closes the file.</summary>
    internal bool Finish()
    {
        try
        {
            stream!.Flush(true);
            stream.Dispose();
            return true;
        }
        catch (Exception e) when (Files.IsFault(e))
        {
            return false;
        }
    }

    internal bool Commit() => Files.Move(temporary, target);

    public void Dispose()
    {
        try
        {
            stream?.Dispose();
            File.Delete(temporary);
        }
        catch (Exception e) when (Files.IsFault(e))
        {
        }

        lock (inUse)
            inUse.Remove(temporary);
    }
}
