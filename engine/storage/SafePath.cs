namespace Gridora.Engine;

/// <summary>
/// Builds paths from untrusted names, such as those from a download or a server. A name may contain "/" for subfolders, but cannot escape
/// its base folder.
/// </summary>
public static class SafePath
{
    /// <summary>Joins the folder and the name; null if the name is unsafe.</summary>
    public static string? Join(string folder, string? name) => IsSafe(name) ? Path.Combine(folder, name!) : null;

    public static bool IsSafe(string? name)
    {
        if (string.IsNullOrEmpty(name) || name.Contains('\\') || name.Contains('\0') || (name.Length > 1 && name[1] == ':'))
            return false;
        // An empty segment also catches a rooted path.
        foreach (var part in name.Split('/'))
            if (part is "" or "." or "..")
                return false;
        return true;
    }
}
