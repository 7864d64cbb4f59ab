using System.Collections;
using Gridora.Engine;

namespace Gridora.Login;

/// <summary>The results that steps report. Each is a key into the step's successors.</summary>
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
/// A step with several outcomes. It reports a result, at once or later, and the login continues with the successor for that
/// result. A result without a successor ends the login.
/// </summary>
public abstract class BranchingLoginFlowStep(Component host) : LoginFlowStep
{
    Routine? wait;

    public Dictionary<string, LoginFlowStep> Successors { get; init; } = [];

    public sealed override LoginFlowStep? DirectSuccessor => null;

    /// <summary>Reports the step's result. Ignored after the first call, or once the login has ended.</summary>
    protected void OnResult(string result)
    {
        host.Stop(wait);
        if (State.CurrentStep != this)
            return;
        State.CurrentStep = null;
        Execute(Successors.GetValueOrDefault(result), State);
    }

    /// <summary>
    /// Calls <paramref name="then"/> as soon as the condition holds, or <paramref name="otherwise"/> after the timeout.
    /// </summary>
    protected void WaitUntil(Func<bool> condition, float seconds, Action then, Action otherwise)
    {
        if (condition())
            then();
        else
            wait = host.StartRoutine(Wait());

        IEnumerator Wait()
        {
            var deadline = Time.Now + seconds;
            while (!condition() && Time.Now < deadline)
                yield return null;
            (condition() ? then : otherwise)();
        }
    }

    /// <summary>Ends a <see cref="WaitUntil"/> without calling either callback.</summary>
    protected void StopWaiting() => host.Stop(wait);

    protected internal override void PerformStepAbort() => StopWaiting();
}
