namespace Gridora.Platform;

/// <summary>The native Apple sign-in. Each call answers once, on the main thread; an error code of 1 or more is a failure.</summary>
public interface IAppleSignInBindings
{
    enum UserDetectionStatus
    {
        Unsupported,
        Unknown,
        LikelyReal,
    }

    sealed record SignInState(string UserId, bool IsSignedIn, int ErrorCode = 0, string ErrorMessage = "");

    /// <summary>The scopes are decimal numbers joined by "|".</summary>
    sealed record SignInAnswer(
        string UserId, byte[]? IdentityToken, byte[]? AuthorizationCode, string Email = "", string FirstName = "", string FamilyName = "",
        string UserData = "", string Scopes = "", UserDetectionStatus Detection = default, int ErrorCode = 0, string ErrorMessage = "");

    event Action? CredentialRevoked;

    bool IsSupported { get; }

    void GetSignInState(string userId, Action<SignInState> answered);

    void SignIn(string? userId, Action<SignInAnswer> answered);
}
