namespace Gridora.Engine;

/// <summary>Why no complete response was received.</summary>
public enum HttpProblem
{
    None,

    /// <summary>The address is not an absolute http or https URL.</summary>
    Address,

    /// <summary>No connection, an untrusted certificate, or a truncated response.</summary>
    Network,

    TimedOut,

    Aborted,

    /// <summary>The download file can't be written.</summary>
    File,

    /// <summary>The response is longer than any that the game expects.</summary>
    TooLong,
}
