namespace Gridora.Config;

/// <summary>What a download and who wants it tell each other while it runs.</summary>
public class FileOperation
{
    /// <summary>The part of the file that is here, from 0 to 1.</summary>
    public float progress;

    /// <summary>Set to stop the download for good.</summary>
    public bool aborted;

    /// <summary>Set to keep it from beginning, and its end from being told.</summary>
    public bool paused;
}
