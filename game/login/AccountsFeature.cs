using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>The sign-in providers. Listed before <see cref="LoginFeature"/>, which uses them.</summary>
public sealed class AccountsFeature : Feature
{
    protected override void AddObjects(Node node)
    {
        node.Add<GR_Facebook>(facebook => facebook.Permissions = ["public_profile", "email"]);
        node.Add<GR_GoogleSignIn>();
    }
}
