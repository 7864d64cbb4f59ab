using Gridora.Connection;
using Gridora.Core;

namespace Gridora.Login;

/// <summary>Lets the player sign in with the service that the login is for, as soon as that service is ready.</summary>
sealed class IdSourceNetworkLogin(LoginFlow flow) : BranchingLoginFlowStep(flow)
{
    IdSourceNetwork idSourceNetwork = null!;

    /// <summary>A connection under way belongs to another login. A guest may take it over: it is a guest's then, too.</summary>
    bool IsThereAnOngoingServerConnection =>
        Network.Tcp is { IsConnecting: true } && State.LoginTarget is not (IdSource.None or IdSource.Guest);

    protected override void PerformStep()
    {
        idSourceNetwork = flow.GetLoginIdSourceNetwork(State.LoginTarget);
        WaitUntil(
            () => idSourceNetwork.IsInitialized,
            LoginSettings.Seconds("loginFlowIdSourceNetworkLoginTimeoutSeconds", 5),
            SignIn,
            () => OnResult(LoginResult.Failure));
    }

    /// <summary>Google's proof works only once, so the player signs in there each time.</summary>
    void SignIn()
    {
        if (idSourceNetwork.IsLoggedIn && State.LoginTarget != IdSource.Google)
            OnSignedIn();
        else
            idSourceNetwork.LogIn(OnSignedIn);
    }

    void OnSignedIn()
    {
        if (!idSourceNetwork.IsLoggedIn)
            OnResult(LoginResult.Failure);
        else if (IsThereAnOngoingServerConnection)
            OnResult(LoginResult.OngoingServerConnection);
        else
        {
            State.ServerAuthenticationToken = idSourceNetwork.AuthenticationToken;
            OnResult(LoginResult.Success);
        }
    }
}
