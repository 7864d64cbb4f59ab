/*
 * Turns the native Apple bindings into sign-in responses and keeps credentials by user id, in a
 * memory cache backed by AppleSignInPersistence. SignIn first runs GetSignInStatus and opens the
 * native sign-in only if no signed-in user with a valid refresh token is found. A successful
 * answer is merged into the known credentials, and if the result is valid, its user becomes the
 * current one, from whom later status requests start.
 */
using Gridora.Engine;
using Gridora.Platform;
using static Gridora.Login.AppleSignInResponse;

namespace Gridora.Login;

/// <summary>Apple sign-in over the native bindings. One sign-in and one status request may be pending at a time.</summary>
public sealed class IosAppleSignInImplementation : AppleSignInImplementation
{
    readonly IAppleSignInBindings native;
    readonly Dictionary<string, AppleCredentials> cache = [];
    bool isSigningIn;
    bool isFetchingStatus;

    public IosAppleSignInImplementation(IAppleSignInBindings native, Action onRevoked)
    {
        this.native = native;
        native.CredentialRevoked += () =>
        {
            if (Current.AreValid)
                onRevoked();
        };
    }

    public bool IsSupported => native.IsSupported;

    AppleCredentials Current =>
        AppleSignInPersistence.LoadCurrentUserId() is { Length: > 0 } userId ? CredentialsOf(userId) : AppleCredentials.NullCredentials;

    public void GetSignInStatus(Action<AppleSignInResponse> callback)
    {
        if (isFetchingStatus)
            Log.Error("Apple Sign In - Trying to retrieving sign-in status while a previous operation is sill in progress.");
        // A second request gets NullResponse at once and leaves the pending one running, whose
        // callback still comes.
        if (isFetchingStatus || !Current.AreValid)
        {
            callback(NullResponse);
            return;
        }

        isFetchingStatus = true;
        native.GetSignInState(Current.UserId, state =>
        {
            // Cleared before the callback, so that the callback can start another status request.
            isFetchingStatus = false;
            callback(state is { ErrorCode: < 1, IsSignedIn: true } ? new(true, CredentialsOf(state.UserId)) : NullResponse);
        });
    }

    public void SignIn(Action<AppleSignInResponse> callback)
    {
        if (isSigningIn)
        {
            Log.Error("Apple Sign In - Trying to signing in while a previous Sign In operation is sill in progress.");
            callback(NullResponse);
            return;
        }

        GetSignInStatus(status =>
        {
            if (status is { IsSignedIn: true, Credentials.RefreshTokenIsValid: true })
            {
                callback(status);
                return;
            }

            isSigningIn = true;
            // A signed-in user whose refresh token is not valid is named to the native side; in
            // other cases the id is null.
            native.SignIn(status.IsSignedIn ? status.Credentials.UserId : null, answer =>
            {
                isSigningIn = false;
                callback(answer.ErrorCode < 1 ? new(true, Accept(answer)) : NullResponse);
            });
        });
    }

    /// <summary>
    /// Forgets only who is current. The stored and cached credentials stay, so a later sign-in of
    /// the same user is merged into them.
    /// </summary>
    public void SignOut() => AppleSignInPersistence.ClearCurrentUserId();

    public void UpdateCredentials(AppleCredentials credentials)
    {
        if (credentials.AreValid)
            AppleSignInPersistence.SaveCredentials(Merge(credentials));
    }

    AppleCredentials Accept(IAppleSignInBindings.SignInAnswer answer)
    {
        // Empty parts of the scopes are dropped and duplicates collapse: "1||0|1" gives Email and
        // FullName. Missing byte arrays become empty ones.
        var credentials = new AppleCredentials
        {
            Email = answer.Email,
            FirstName = answer.FirstName,
            FamilyName = answer.FamilyName,
            UserId = answer.UserId,
            UserData = answer.UserData,
            AuthorizedScopes = answer.Scopes.Split('|', StringSplitOptions.RemoveEmptyEntries)
                .Select(scope => (AuthorizationScope)(int.TryParse(scope, out var number) ? number : 0)).ToHashSet(),
            IdentityToken = answer.IdentityToken ?? [],
            AuthorizationCode = answer.AuthorizationCode ?? [],
            IsRealUser = answer.Detection == IAppleSignInBindings.UserDetectionStatus.LikelyReal,
        };
        // The credentials are saved before the user id, so the current id does not point to a user
        // whose credentials are still unsaved.
        if (Merge(credentials) is { AreValid: true } merged)
        {
            AppleSignInPersistence.SaveCredentials(merged);
            AppleSignInPersistence.SaveCurrentUserId(merged.UserId);
        }

        return credentials;
    }

    /// <summary>
    /// Writes the result to the cache too, so the next CredentialsOf for this user returns the
    /// merged credentials without loading them.
    /// </summary>
    AppleCredentials Merge(AppleCredentials newer) => cache[newer.UserId] = CredentialsOf(newer.UserId).UpdateFrom(newer);

    AppleCredentials CredentialsOf(string userId) =>
        cache.GetValueOrDefault(userId) ?? (cache[userId] = AppleSignInPersistence.LoadCredentials(userId));
}
