namespace Gridora.Engine;

/// <summary>Why there is no whole reply.</summary>
public enum HttpProblem
{
    None,

    /// <summary>It is no absolute http or https address.</summary>
    Address,

    /// <summary>No connection, no trusted certificate, or a reply cut short.</summary>
    Network,

    TimedOut,

    Aborted,

    /// <summary>The file for the reply can't be written.</summary>
    File,
}
