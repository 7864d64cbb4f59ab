using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Login;

/// <summary>
/// Runs one login at a time, as a graph of steps that is built anew for each. A second login takes the place of the first.
/// </summary>
public abstract class LoginFlow : Component
{
    LoginFlowState? flowInProgress;

    public LoginDataPersistence Persistence { get; private set; } = null!;

    /// <summary>The services that can vouch for the player. With others nobody can sign in.</summary>
    public Dictionary<IdSource, IdSourceNetwork> LoginIdSources { get; } = [];

    /// <summary>Whether a login has begun and neither led to a session nor been ended.</summary>
    public bool IsInProgress => flowInProgress is not null;

    public IdSourceNetwork GetLoginIdSourceNetwork(IdSource source) => LoginIdSources.GetValueOrDefault(source) ?? new NullIdSourceNetwork();

    public virtual void Abort()
    {
        var ended = flowInProgress;
        flowInProgress = null;
        ended?.Abort();
    }

    protected override void OnCreated()
    {
        Persistence = new LoginDataPersistence();
        LoginIdSources[IdSource.Guest] = new Guest(Persistence);
    }

    protected void StartLoginFlow(LoginFlowStep firstStep, LoginFlowState state)
    {
        if (flowInProgress is { } running)
        {
            Log.Warning($"StartLoginFlow - {state.LoginTarget} - flow already in progress!");
            running.Abort();
        }

        flowInProgress = state;
        LoginFlowStep.Execute(firstStep, state);
    }

    /// <summary>The login has led to a session. Gives its state, if there was one under way.</summary>
    protected LoginFlowState? FinishLoginFlow()
    {
        var finished = flowInProgress;
        flowInProgress = null;
        return finished;
    }
}
