/*
 * Keeps the deletion record in the shared preferences, under keys that end in the server suffix,
 * so that servers with different suffixes do not mix. GR_AccountDeletion loads it at the start,
 * and again when a login is rejected, to decide whether to clear the login data.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Platform;

namespace Gridora.Login;

/// <summary>Stores the last known deletion status and whose it is, for the next start.</summary>
public static class GR_AccountDeletionPersistence
{
    static string StatusKey => "ppk_is_user_in_deletion" + GameAddresses.ServerSuffix;

    static string DeadlineKey => "ppk_user_deletion_deadline" + GameAddresses.ServerSuffix;

    static string UserKey => "ppk_user_deletion_id" + GameAddresses.ServerSuffix;

    public static string UserId => PlayerPrefWrapper.GetSharedString(UserKey);

    /// <summary>
    /// Any stored number but 1, or none, reads as not scheduled.
    /// </summary>
    public static DeletionStatus Load() => new(
        PlayerPrefWrapper.GetSharedInt(StatusKey, 0) == 1 ? FetchForgetStatusResult.ForgetScheduled : FetchForgetStatusResult.ForgetNotScheduled,
        PlayerPrefWrapper.GetSharedLong(DeadlineKey, 0));

    public static void Save(DeletionStatus status, string userId)
    {
        // An error status would be written as 0, like one that is not scheduled, so callers must
        // save only statuses without an error.
        PlayerPrefWrapper.SaveSharedInt(StatusKey, status.IsScheduled ? 1 : 0);
        PlayerPrefWrapper.SaveSharedLong(DeadlineKey, status.Deadline);
        PlayerPrefWrapper.SaveSharedString(UserKey, userId);
        PlayerPrefWrapper.SaveSharedData();
    }

    public static void Clear() => Save(DeletionStatus.Fallback, "");
}
