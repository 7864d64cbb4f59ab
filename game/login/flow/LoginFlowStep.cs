namespace Gridora.Login;

/// <summary>One thing that a login does. When it is done, the next step follows at once.</summary>
public abstract class LoginFlowStep
{
    protected internal LoginFlowState State { get; private set; } = null!;

    /// <summary>None ends the login's graph.</summary>
    public virtual LoginFlowStep? DirectSuccessor { get; set; }

    protected abstract void PerformStep();

    /// <summary>Clears up what this step has begun, when the login is ended while it waits.</summary>
    protected internal virtual void PerformStepAbort() { }

    internal static void Execute(LoginFlowStep? step, LoginFlowState state)
    {
        for (; step is not null && !state.IsAborted; step = step.DirectSuccessor)
        {
            step.State = state;
            state.CurrentStep = step;
            step.PerformStep();
        }
    }
}

/// <summary>A step that needs no class of its own.</summary>
public sealed class ActionStep(Action<LoginFlowState> action) : LoginFlowStep
{
    protected override void PerformStep() => action(State);
}
