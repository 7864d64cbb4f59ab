namespace Gridora.Config;

/// <summary>State shared between a running download and its caller.</summary>
public class FileOperation
{
    /// <summary>From 0 to 1.</summary>
    public float progress;

    /// <summary>Set to cancel the download.</summary>
    public bool aborted;

    /// <summary>Set to delay the start of the download and its completion callbacks.</summary>
    public bool paused;
}
