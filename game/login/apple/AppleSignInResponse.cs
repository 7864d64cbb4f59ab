namespace Gridora.Login;

/// <summary>The answer to a sign-in or to a status request.</summary>
public sealed record AppleSignInResponse(bool IsSignedIn, AppleCredentials Credentials)
{
    public static AppleSignInResponse NullResponse { get; } = new(false, AppleCredentials.NullCredentials);
}
