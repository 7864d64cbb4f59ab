using Gridora.Engine;

namespace Gridora.Login;

/// <summary>Opens a popup and continues according to the player's answer.</summary>
sealed class AskPlayer(Component host, string yes, Action<LoginFlowState, Action<bool>> ask, Action<LoginFlowState, bool> onAnswered)
    : BranchingLoginFlowStep(host)
{
    protected override void PerformStep() => ask(State, answer =>
    {
        onAnswered(State, answer);
        OnResult(answer ? yes : LoginResult.Abort);
    });
}
