/*
 * Contract for an Apple sign-in backend; sign-in and status results arrive through callbacks.
 */
namespace Gridora.Login;

public interface AppleSignInImplementation
{
    bool IsSupported { get; }

    void SignIn(Action<AppleSignInResponse> callback);

    void SignOut();

    void GetSignInStatus(Action<AppleSignInResponse> callback);

    void UpdateCredentials(AppleCredentials credentials);
}
