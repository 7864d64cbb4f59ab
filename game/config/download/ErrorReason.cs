namespace Gridora.Config;

/// <summary>Why there is no file.</summary>
public enum ErrorReason
{
    NetworkError,
    InternalError,
    InsufficientSpace,
    Aborted,
    Timeout,
    IOException,
    IsOffline,
}
