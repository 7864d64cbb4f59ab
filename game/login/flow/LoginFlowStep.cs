namespace Gridora.Login;

/// <summary>One step of a login. When it is done, its successor runs at once.</summary>
public abstract class LoginFlowStep
{
    protected internal LoginFlowState State { get; private set; } = null!;

    /// <summary>Null ends the graph.</summary>
    public virtual LoginFlowStep? DirectSuccessor { get; set; }

    protected abstract void PerformStep();

    /// <summary>Cleans up when the login is aborted while this step is waiting.</summary>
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

/// <summary>A step that runs a delegate.</summary>
public sealed class ActionStep(Action<LoginFlowState> action) : LoginFlowStep
{
    protected override void PerformStep() => action(State);
}
