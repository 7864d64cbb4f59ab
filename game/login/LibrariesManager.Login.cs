/*
 * Gives access to the sign-in wrappers' current instances, each null while none exists.
 */
using Gridora.Login;

namespace Gridora.Core;

public sealed partial class LibrariesManager
{
    public GR_Facebook? Facebook => GR_Facebook.Instance;

    public GR_GoogleSignIn? GoogleSignIn => GR_GoogleSignIn.Instance;

    public AppleSignInWrapper? AppleSignIn => AppleSignInWrapper.Instance;
}
