namespace Gridora.Platform;

/// <summary>The platform's Google sign-in. Each sign-in raises one of the two events later, on any thread.</summary>
public interface IGoogleSignInClient
{
    /// <summary>Raised with the account's ID token and server auth code.</summary>
    event Action<string?, string?>? ConnectionSucceeded;

    event Action? ConnectionFailed;

    bool IsConnected { get; }

    /// <summary>The public id of the signed-in account, or empty.</summary>
    string UserId { get; }

    void Initialize(SignInOptions options);

    void SignInSilently();

    /// <summary>Shows the interactive sign-in.</summary>
    void SignIn();

    void SignOut();
}
