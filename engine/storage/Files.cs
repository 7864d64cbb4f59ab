using System.Security;

namespace Gridora.Engine;

/// <summary>
/// The folder that keeps the player's data, and the files that ship with the game. What the disk refuses is an answer
/// here, never an exception; the reason goes to the log. A file is written whole or not at all. Any thread may call.
/// </summary>
public static class Files
{
    static FileStream? claim;
    static string? data;

    static Files() => Statics.OnReset(() =>
    {
        claim?.Dispose();
        claim = null;
        data = null;
    });

    /// <summary>The data folder of this run.</summary>
    public static string Data => data ?? throw new InvalidOperationException("No data folder is open");

    /// <summary>The files that came with the program.</summary>
    public static string Shipped { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Free bytes for the data folder; 0 when the system does not say.</summary>
    public static long FreeSpace
    {
        get
        {
            try
            {
                return new DriveInfo(Data).AvailableFreeSpace;
            }
            catch (Exception e) when (IsFault(e))
            {
                return 0;
            }
        }
    }

    /// <summary>Where the system wants a program of that name to keep a user's data.</summary>
    public static string UserFolder(string program) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), program);

    /// <summary>Takes a folder for this run's data. False, with a sentence for the user, when it can't be had.</summary>
    public static bool Open(string folder, out string problem)
    {
        folder = Path.GetFullPath(folder);
        problem = "";
        try
        {
            Directory.CreateDirectory(folder);
            // The system lets go of the file with the process, however that ends.
            var taken = new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            claim?.Dispose();
            (claim, data) = (taken, folder);
            return true;
        }
        catch (IOException e) when (IsHeld(e))
        {
            problem = $"The data folder {folder} is in use by another running game.";
        }
        catch (Exception e) when (IsFault(e))
        {
            problem = $"The data folder {folder} can't be used: {e.Message}";
        }

        return false;
    }

    /// <summary>All bytes of a file, or null when it is missing or can't be read.</summary>
    public static byte[]? Read(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception e) when (IsFault(e))
        {
            return null;
        }
    }

    public static string? ReadText(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllText(path) : null;
        }
        catch (Exception e) when (IsFault(e))
        {
            return null;
        }
    }

    /// <summary>Replaces a file, and makes the folders it needs.</summary>
    public static bool Write(string path, ReadOnlySpan<byte> bytes) => Write(path, bytes, false);

    public static bool WriteText(string path, string text) => Write(path, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Puts a file in another place, over what may be there.</summary>
    public static bool Move(string from, string to)
    {
        try
        {
            File.Move(from, to, true);
            return true;
        }
        catch (Exception e) when (IsFault(e))
        {
            return false;
        }
    }

    /// <summary>Whether the file is gone now; it may never have been there.</summary>
    public static bool Delete(string path)
    {
        try
        {
            if (File.Exists(path))
                File.Delete(path);
            return true;
        }
        catch (Exception e) when (IsFault(e))
        {
            return false;
        }
    }

    internal static bool Write(string path, ReadOnlySpan<byte> bytes, bool ownerOnly)
    {
        using var file = SideFile.Create(path, ownerOnly);
        return file is not null && file.Write(bytes) && file.Finish() && file.TakePlace();
    }

    /// <summary>Moves a file that makes no sense out of the way, so that it neither stops the game nor is lost.</summary>
    internal static void SetAside(string path)
    {
        Log.Warning($"{path} can't be read and is set aside");
        Move(path, path + ".broken");
    }

    /// <summary>Whether the exception tells of a disk or a path that refuses, which is an answer and no fault of the program.</summary>
    internal static bool IsFault(Exception e)
    {
        if (e is not (IOException or UnauthorizedAccessException or SecurityException or ArgumentException or NotSupportedException))
            return false;
        Log.Warning(e.Message);
        return true;
    }

    /// <summary>Another process has the file: the system's numbers for it on Linux, macOS and Windows.</summary>
    static bool IsHeld(IOException e) => e.HResult is 11 or 35 or unchecked((int)0x80070020);
}
