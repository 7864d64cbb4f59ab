
namespace Gridora.Login;

/// <summary>Reads the last used identity provider. The step's result is that provider's name in lower case.</summary>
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
