/*
 * Tests the Apple sign-in wrapper with hand-driven bindings: each dialog is kept as a callback
 * that the test answers itself, and a response takes effect only when frames run afterwards.
 */
using Gridora.Login;
using Gridora.Tests.Core;

namespace Gridora.Tests.Login;

public sealed class AppleSignInTest : CoreTest
{
    [Fact]
    public void Without_native_bindings_a_sign_in_fails_at_once()
    {
        // Starts as null, so the assertion also fails if the callback is not called at once.
        bool? result = null;
        Make<AppleSignInWrapper>().SignIn(response => result = response.IsSignedIn);
        Assert.False(result);
    }

    [Fact]
    public void Credentials_survive_a_restart_and_a_refresh_token_makes_the_dialog_unnecessary()
    {
        var native = new ManualAppleBindings();
        var apple = Make<AppleSignInWrapper>(made => made.Bindings = native);
        apple.SignIn(null);
        // Refused with an error while the first is pending, so no dialog is added and the next one
        // has index 1.
        apple.SignIn(null);
        ExpectError("previous Sign In operation");
        native.Dialogs[0](new("user", [1], "first"u8.ToArray(), FirstName: "Ada", Scopes: "0|1"));
        Assert.False(apple.IsLoggedIn);
        Host.Steps(2);
        Assert.Equal((true, "first"), (apple.IsLoggedIn, apple.AuthorizationCodeString));

        apple.SignIn(null);
        // This response carries no first name; "Ada" from the first must be kept, even across the
        // restart.
        native.Dialogs[1](new("user", [1], "second"u8.ToArray()));
        Host.Steps(2);
        apple.UpdateCredentials("refresh");

        Restart();
        native = new ManualAppleBindings();
        apple = Make<AppleSignInWrapper>(made => made.Bindings = native);
        apple.SignIn(null);
        Host.Steps(2);
        Assert.Empty(native.Dialogs);
        Assert.Equal((true, "Ada", "second", "refresh"), (apple.IsLoggedIn, apple.FirstName, apple.AuthorizationCodeString, apple.RefreshTokenString));

        // Revoking takes effect without a frame and clears the refresh token, so the next sign-in
        // needs a dialog again.
        native.Revoke();
        Assert.Equal((false, ""), (apple.IsLoggedIn, apple.RefreshTokenString));
        apple.SignOut();
        apple.SignIn(null);
        native.Dialogs[0](new("", null, null, ErrorCode: 1));
        Host.Steps(2);
        Assert.False(apple.IsLoggedIn);
    }
}
