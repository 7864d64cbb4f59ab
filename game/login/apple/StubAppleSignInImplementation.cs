namespace Gridora.Login;

/// <summary>For platforms without Apple sign-in: nobody is signed in, and every sign-in fails.</summary>
public sealed class StubAppleSignInImplementation : AppleSignInImplementation
{
    public bool IsSupported => false;

    public void SignIn(Action<AppleSignInResponse> callback) => callback(AppleSignInResponse.NullResponse);

    public void SignOut() { }

    public void GetSignInStatus(Action<AppleSignInResponse> callback) => callback(AppleSignInResponse.NullResponse);

    public void UpdateCredentials(AppleCredentials credentials) { }
}
