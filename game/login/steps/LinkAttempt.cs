using Gridora.Connection;
using Gridora.Core;
using static Gridora.Login.LinkAccountHandler;

namespace Gridora.Login;

/// <summary>
/// When a player who already has a session signs in with another provider, asks the server to link that identity to the current
/// account.
/// </summary>
sealed class LinkAttempt(GR_LoginFlow flow) : BranchingLoginFlowStep(flow)
{
    static bool IsConnected => Network.Tcp is { IsConnected: true };

    protected override void PerformStep()
    {
        if (State.LoginTarget == IdSource.Guest || State.LoginTarget == State.CurrentIdSource || (!IsConnected && !GR_LoginFlow.IsInGame))
        {
            OnResult(LoginResult.Skip);
            return;
        }

        // Logging in without a connection would open another account instead of linking this one.
        WaitUntil(
            () => !IsConnected,
            LoginSettings.Seconds("loginFlowLinkAttemptTimeoutSeconds", 5),
            () => OnResult(LoginResult.OngoingServerConnection),
            OnTimeOut);
        if (!IsConnected)
            return;
        var firstName = State.LoginTarget == IdSource.Apple ? AppleSignInWrapper.Instance?.FirstName ?? "" : "";
        flow.LinkAccountHandler.SendMessage(State.LoginTarget, State.ServerAuthenticationToken, firstName, OnAnswered);
    }

    void OnTimeOut()
    {
        flow.LinkAccountHandler.ClearCallback();
        OnResult(LoginResult.TimedOut);
    }

    void OnAnswered(ResponseData answer)
    {
        // The timeout covers only the server's reply, not the second sign-in.
        StopWaiting();
        if (answer.Result is Result.LinkedSuccessfully or Result.LinkedToDifferentIdentity)
        {
            flow.GetLoginIdSourceNetwork(State.LoginTarget).UpdateRefreshToken(answer.RefreshToken);
            State.AlternateToken = answer.AlternateToken;
        }

        if (State.LoginTarget == IdSource.Google && answer.Result != Result.Error)
            RenewToken(answer.Result);
        else
            Report(answer.Result);
    }

    /// <summary>Linking has consumed the single-use token, and the login needs a new one.</summary>
    void RenewToken(Result result)
    {
        var google = flow.GetLoginIdSourceNetwork(IdSource.Google);
        google.LogIn(() =>
        {
            if (google.IsLoggedIn)
                State.ServerAuthenticationToken = google.AuthenticationToken;
            Report(google.IsLoggedIn ? result : Result.Error);
        });
    }

    /// <summary>If the identity belongs to another account, the notice depends on the player's answer to the question that follows.</summary>
    void Report(Result result)
    {
        flow.FinalFeedbackToShowAtSuccess = result switch
        {
            Result.LinkedSuccessfully => new(FinalFeedback.Kind.AccountLinked, State.LoginTarget),
            Result.LinkedToSameIdentity => new(FinalFeedback.Kind.AccountRestored, State.LoginTarget),
            _ => flow.FinalFeedbackToShowAtSuccess,
        };
        OnResult(result switch
        {
            Result.LinkedSuccessfully or Result.LinkedToSameIdentity => LoginResult.Success,
            Result.LinkedToDifferentIdentity => LoginResult.Failure,
            Result.NotLinkedToAnyAccount => LoginResult.NotLinkedToAnyAccount,
            _ => LoginResult.Abort,
        });
    }
}
