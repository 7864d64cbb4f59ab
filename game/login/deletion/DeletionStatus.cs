using Gridora.Platform;

namespace Gridora.Login;

/// <summary>Whether the account is to be deleted, and the deadline in Unix seconds.</summary>
public readonly record struct DeletionStatus(FetchForgetStatusResult Status, long Deadline)
{
    public static DeletionStatus Fallback => new(FetchForgetStatusResult.ForgetNotScheduled, 0);

    public bool IsScheduled => Status == FetchForgetStatusResult.ForgetScheduled;

    public bool IsError => Status > FetchForgetStatusResult.ForgetNotScheduled;

    public static DeletionStatus FromCode(int code, long deadline) =>
        new(Enum.IsDefined((FetchForgetStatusResult)code) ? (FetchForgetStatusResult)code : FetchForgetStatusResult.UnknownError, deadline);
}
