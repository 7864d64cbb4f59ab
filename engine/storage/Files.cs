using System.Diagnostics;
using System.Security;

namespace Gridora.Engine;

/// <summary>
/// Access to the player's data folder and the files shipped with the game. I/O errors are logged and reported through return values, never
/// thrown. Writes are atomic. Thread-safe.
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

    /// <summary>The data folder opened by <see cref="Open"/>.</summary>
    public static string Data => data ?? throw new InvalidOperationException("No data folder is open");

    /// <summary>The folder of content shipped with the program.</summary>
    public static string Shipped { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Free bytes on the data folder's drive; 0 if unknown.</summary>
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

    /// <summary>The system's per-user data folder for a program of that name.</summary>
    public static string UserFolder(string program) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), program);

    /// <summary>
    /// Opens and locks the data folder. If another process has locked it, tries again until <paramref name="wait"/> is over.
    /// On failure, returns false with a message for the user.
    /// </summary>
    public static bool Open(string folder, out string problem, TimeSpan wait = default)
    {
        folder = Path.GetFullPath(folder);
        problem = "";
        try
        {
            CreatePrivateFolder(folder);
            var taken = Lock(Path.Combine(folder, "in-use"), wait);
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

    /// <summary>Creates a folder that only the current user can enter. An existing one keeps its permissions.</summary>
    /// <exception cref="IOException">It cannot be created.</exception>
    public static void CreatePrivateFolder(string folder)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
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

    /// <summary>Replaces a file, creating its folders as needed.</summary>
    public static bool Write(string path, ReadOnlySpan<byte> bytes) => Write(path, bytes, false);

    public static bool WriteText(string path, string text) => Write(path, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Moves a file, overwriting the destination.</summary>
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

    /// <summary>Deletes a file. True if it no longer exists, including if it never did.</summary>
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

    public static bool CreateFolder(string folder) => Try(() => Directory.CreateDirectory(folder));

    /// <summary>Deletes a folder with all its contents. True if it no longer exists, including if it never did.</summary>
    public static bool DeleteFolder(string folder) => !Directory.Exists(folder) || Try(() => Directory.Delete(folder, recursive: true));

    /// <summary>The full paths of all files in a folder and its subfolders, or null when it can't be listed.</summary>
    public static string[]? List(string folder)
    {
        string[]? files = null;
        Try(() => files = Directory.GetFiles(Path.GetFullPath(folder), "*", SearchOption.AllDirectories));
        return files;
    }

    internal static bool Write(string path, ReadOnlySpan<byte> bytes, bool ownerOnly)
    {
        using var file = AtomicFile.Create(path, ownerOnly);
        return file is not null && file.Write(bytes) && file.Finish() && file.Commit();
    }

    /// <summary>Renames a corrupt file, so that it neither blocks the game nor is lost. Files set aside earlier are kept.</summary>
    public static bool SetAside(string path)
    {
        var target = path + ".broken";
        for (var i = 2; Path.Exists(target); i++)
            target = $"{path}.{i}.broken";
        Log.Warning($"{path} can't be read; renaming it to {Path.GetFileName(target)}");
        return Move(path, target);
    }

    /// <summary>Whether the exception is an expected I/O or path error rather than a bug. If so, logs it.</summary>
    internal static bool IsFault(Exception e)
    {
        if (e is not (IOException or UnauthorizedAccessException or SecurityException or ArgumentException or NotSupportedException))
            return false;
        Log.Warning(e.Message);
        return true;
    }

    /// <summary>The system releases the lock when the process exits, even after a crash.</summary>
    static FileStream Lock(string path, TimeSpan wait)
    {
        for (var began = Stopwatch.GetTimestamp(); ; Thread.Sleep(50))
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException e) when (IsHeld(e) && Stopwatch.GetElapsedTime(began) < wait)
            {
            }
        }
    }

    static bool Try(Action operation)
    {
        try
        {
            operation();
            return true;
        }
        catch (Exception e) when (IsFault(e))
        {
            return false;
        }
    }

    /// <summary>Whether another process has locked the file, by the error codes of Linux, macOS and Windows.</summary>
    static bool IsHeld(IOException e) => e.HResult is 11 or 35 or unchecked((int)0x80070020);
}
