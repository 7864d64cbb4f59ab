namespace Gridora.Engine;

/// <summary>
/// A file written beside its place, which it takes only when it is complete: whatever ends the program, the file that
/// was there before stays whole. Disposed before that, it is gone.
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
        // Two may write for the same place at once. The names repeat, so that what a killed program left is written over.
        lock (inUse)
        {
            side = place + ".part";
            for (var i = 2; !inUse.Add(side); i++)
                side = $"{place}.part{i}";
        }
    }

    /// <summary>Begins the file and makes the folders it needs; null when that fails.</summary>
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

    /// <summary>Ends the writing: all of it is on the disk.</summary>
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
