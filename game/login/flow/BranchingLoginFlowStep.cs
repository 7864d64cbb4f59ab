using System.Collections;
using Gridora.Engine;

namespace Gridora.Login;

/// <summary>The words by which steps say what has come of them. A login's table leads on from there.</summary>
public static class LoginResult
{
    public const string Success = "success";
    public const string Failure = "failure";
    public const string TimedOut = "timeout";
    public const string Abort = "abort";
    public const string Skip = "skip";
    public const string Continue = "continue";
    public const string OngoingServerConnection = "ongoing_server_connection";
    public const string NotLinkedToAnyAccount = "not_linked_to_any_account";
    public const string LogoutAndTryAgain = "logout_and_try_again";
}

/// <summary>
/// A step with several outcomes. It reports a word, at once or later, and the login goes on with the step that stands for
/// it. A word for which there is none ends the login there.
/// </summary>
public abstract class BranchingLoginFlowStep(Component host) : LoginFlowStep
{
    Routine? wait;

    public Dictionary<string, LoginFlowStep> Successors { get; init; } = [];

    public sealed override LoginFlowStep? DirectSuccessor => null;

    /// <summary>Reports what has come of the step. What comes after the first word, or when the login is over, counts no more.</summary>
    protected void OnResult(string result)
    {
        host.Stop(wait);
        if (State.CurrentStep != this)
            return;
        State.CurrentStep = null;
        Execute(Successors.GetValueOrDefault(result), State);
    }

    /// <summary>Goes on as soon as something is so, or in another way after some seconds.</summary>
    protected void WaitUntil(Func<bool> isSo, float seconds, Action then, Action otherwise)
    {
        if (isSo())
            then();
        else
            wait = host.StartRoutine(Wait());

        IEnumerator Wait()
        {
            var giveUp = Time.Now + seconds;
            while (!isSo() && Time.Now < giveUp)
                yield return null;
            (isSo() ? then : otherwise)();
        }
    }

    protected internal override void PerformStepAbort() => host.Stop(wait);
}
