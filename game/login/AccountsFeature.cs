using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>The sign-in providers and the tracking prompt. Listed before <see cref="LoginFeature"/>, which uses the providers.</summary>
public sealed class AccountsFeature : Feature
{
    protected override void AddObjects(Node node)
    {
        node.Add<GR_Facebook>(facebook => facebook.Permissions = ["public_profile", "email"]);
        node.Add<GR_GoogleSignIn>();
        node.Add<AppleSignInWrapper>();
        node.Add<GR_IdfaPopup>();
    }
}
