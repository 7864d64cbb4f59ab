namespace Gridora.Platform;

/// <summary>The attribution service's verdict on a store purchase.</summary>
public enum VerificationState
{
    Passed,
    Failed,
    Unknown,
    NotVerified,
}
