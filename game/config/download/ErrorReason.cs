namespace Gridora.Config;

/// <summary>Why a download failed.</summary>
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
