namespace Gridora.Engine;

/// <summary>
/// An atomic file write: data goes to a temporary file that replaces the target only when complete, so a crash leaves the old file intact.
/// Disposing it earlier deletes the temporary file.
/// </summary>
sealed class SideFile : IDisposable
{
    static readonly HashSet<string> inUse = [];

    readonly string place;
    readonly string side;
    FileStream? stream;

    SideFile(string place)
    {
        this.place = place;
        // Concurrent writes to one target need different names. Names are reused, so that leftovers from a killed process are overwritten.
        lock (inUse)
        {
            side = place + ".part";
            for (var i = 2; !inUse.Add(side); i++)
                side = $"{place}.part{i}";
        }
    }

    /// <summary>Creates the temporary file and any missing folders; null on failure.</summary>
    internal static SideFile? Create(string place, bool ownerOnly = false)
    {
        var file = new SideFile(place);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(place))!);
            File.Delete(file.side);
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, BufferSize = 0 };
            if (ownerOnly && !OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            file.stream = new FileStream(file.side, options);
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

    internal bool TakePlace() => Files.Move(side, place);

    public void Dispose()
    {
        try
        {
            stream?.Dispose();
            File.Delete(side);
        }
        catch (Exception e) when (Files.IsFault(e))
        {
        }

        lock (inUse)
            inUse.Remove(side);
    }
}
