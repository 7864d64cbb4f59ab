namespace Gridora.Server;

/// <summary>How the switchboard makes the bundle routes fail.</summary>
enum BundleFault
{
    None,
    NotFound,
    Error,

    /// <summary>No answer, until the client gives up.</summary>
    Hang,

    /// <summary>Only the first half of each file.</summary>
    Truncate,
}
