namespace Gridora.Engine;

/// <summary>
/// Makes paths out of names that may come from a download or a server. A name may lead down into folders with "/",
/// never out of the folder it belongs to.
/// </summary>
public static class SafePath
{
    /// <summary>The path of the name below the folder, or null when the name is refused.</summary>
    public static string? Join(string folder, string? name) => IsSafe(name) ? Path.Combine(folder, name!) : null;

    public static bool IsSafe(string? name)
    {
        if (string.IsNullOrEmpty(name) || name.Contains('\\') || name.Contains('\0') || (name.Length > 1 && name[1] == ':'))
            return false;
        // An empty part stands for a rooted path too.
        foreach (var part in name.Split('/'))
            if (part is "" or "." or "..")
                return false;
        return true;
    }
}
