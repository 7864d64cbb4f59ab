
namespace Gridora.Login;

/// <summary>Finds out who vouched for the player last time. Its outcome is that source's name in small letters.</summary>
sealed class EvaluatePreviousCredentials(LoginFlow flow) : BranchingLoginFlowStep(flow)
{
    protected override void PerformStep() => WaitUntil(
        () => flow.Persistence.IsInitialized,
        LoginSettings.Seconds("loginFlowEvaluatePreviousCredentialsTimeoutSeconds", 15),
        Evaluate,
        () => OnResult(LoginResult.TimedOut));

    void Evaluate()
    {
        State.LastUsedIdSource = flow.Persistence.LastUsedIdSource;
        OnResult(State.LastUsedIdSource.ToString().ToLowerInvariant());
    }
}
