using Gridora.Connection;
using Gridora.Core;

namespace Gridora.Login;

/// <summary>Signs in with the login's target provider, as soon as that provider is ready.</summary>
sealed class IdSourceNetworkLogin(GR_LoginFlow flow) : BranchingLoginFlowStep(flow)
{
    IdSourceNetwork idSourceNetwork = null!;

    /// <summary>
    /// A pending connection belongs to another login. A guest login may take it over, which makes it a guest connection.
    /// </summary>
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

    /// <summary>Google's token is single-use, so the player signs in there every time.</summary>
    void SignIn()
    {
        if (idSourceNetwork.IsLoggedIn && State.LoginTarget != IdSource.Google)
            OnSignedIn();
        else
            idSourceNetwork.LogIn(OnSignedIn);
    }

    void OnSignedIn()
    {
        if (State.IsAborted)
            flow.OnInterruptedSignInEnded(State);
        else if (!idSourceNetwork.IsLoggedIn)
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
