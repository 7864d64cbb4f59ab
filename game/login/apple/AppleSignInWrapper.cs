/*
 * Gives the game a single entry to Apple sign-in and holds the last known login state. Calls go to
 * an implementation, which is the stub until OnCreated finds native bindings. Sign-in answers, the
 * first status check, sign-out and revocation end in Apply, which sets the login flag and the
 * credentials together. Because OnCreated asks for the status, a player from an earlier run can be
 * logged in without a call to SignIn.
 */
using System.Collections;
using System.Text;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Platform;

namespace Gridora.Login;

/// <summary>Signs in with an Apple account. The desktop has no native bindings, so there every sign-in fails at once.</summary>
public sealed class AppleSignInWrapper : BaseManager
{
    AppleSignInImplementation implementation = new StubAppleSignInImplementation();
    AppleCredentials credentials = AppleCredentials.NullCredentials;

    public static AppleSignInWrapper? Instance => Managers.Get<AppleSignInWrapper>();

    /// <summary>Set it before the component is created.</summary>
    public IAppleSignInBindings? Bindings { get; set; }

    public bool IsInitialized { get; private set; }

    public bool IsLoggedIn { get; private set; }

    public bool IsSupported => implementation.IsSupported;

    public string AuthorizationCodeString => Encoding.UTF8.GetString(credentials.AuthorizationCode);

    public string RefreshTokenString => Encoding.UTF8.GetString(credentials.RefreshToken);

    public string UserId => credentials.UserId;

    public string FirstName => credentials.FirstName;

    public string Email => credentials.Email;

    public void SignIn(Action<AppleSignInResponse>? callback)
    {
        // Without support the callback runs before SignIn returns and the held state stays as it
        // was; otherwise it runs at least a frame after the answer.
        if (IsInitialized && IsSupported)
            implementation.SignIn(response => StartRoutine(ApplyNextFrame(response)));
        else
            callback?.Invoke(AppleSignInResponse.NullResponse);

        IEnumerator ApplyNextFrame(AppleSignInResponse response)
        {
            yield return null;
            // The state is set before the callback, so the callback already reads the new
            // IsLoggedIn and credentials.
            Apply(response);
            callback?.Invoke(response);
        }
    }

    public void SignOut()
    {
        implementation.SignOut();
        Apply(AppleSignInResponse.NullResponse);
    }

    public void UpdateCredentials(string refreshToken)
    {
        if (!IsInitialized)
        {
            Log.Error("AppleSignIn - Trying to update the credentials without the system being initialized.");
            return;
        }

        // Only the token is replaced; the login flag and the other credentials stay.
        credentials = credentials with { RefreshToken = Encoding.UTF8.GetBytes(refreshToken) };
        implementation.UpdateCredentials(credentials);
    }

    public void OnCredentialsRevoked() => Apply(AppleSignInResponse.NullResponse);

    protected override void OnCreated()
    {
        base.OnCreated();
        IsInitialized = true;
        // The implementation must be chosen before the status request, or the stub would answer
        // it.
        if (Bindings is not null)
            implementation = new IosAppleSignInImplementation(Bindings, OnCredentialsRevoked);
        implementation.GetSignInStatus(Apply);
    }

    void Apply(AppleSignInResponse response) => (IsLoggedIn, credentials) = response;
}
