/*
 * Offers sign-in with a stored test identity, either through a dialog or silently with the one
 * still signed in. Both ways end in Report, which raises one of the two events depending on
 * whether there is a current identity. Initialize must come first, because its options decide
 * which tokens Report hands over; one that was not requested is null.
 */
using Gridora.Core;

namespace Gridora.Platform;

/// <summary>Signs in with a test identity of this machine. The server auth code is the identity's secret.</summary>
public sealed class SimulatedGoogleSignInClient : IGoogleSignInClient
{
    readonly SimulatedIdentities identities = new(IdSource.Google);
    SignInOptions options;

    public event Action<string?, string?>? ConnectionSucceeded;

    public event Action? ConnectionFailed;

    public bool IsConnected => identities.Current is not null;

    public string UserId => identities.Current is { } name ? identities.PublicIdOf(name, "user id") : "";

    public void Initialize(SignInOptions options) => this.options = options;

    public void SignInSilently() => MainThreadDispatcher.Invoke(Report, runImmediately: false);

    /// <summary>
    /// The outcome can be ignored, because an accepted identity is already current when this
    /// callback runs.
    /// </summary>
    public void SignIn() => identities.SignIn(_ => Report());

    public void SignOut() => identities.Current = null;

    void Report()
    {
        if (identities.Current is not { } name)
            ConnectionFailed?.Invoke();
        else
            ConnectionSucceeded?.Invoke(
                options.HasFlag(SignInOptions.RequestIdToken) ? identities.PublicIdOf(name, "id token") : null,
                options.HasFlag(SignInOptions.RequestServerAuthCode) ? identities.SecretOf(name) : null);
    }
}
