using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Login;

/// <summary>Runs one login at a time, as a graph of steps that is rebuilt for each login. A new login replaces the running one.</summary>
public abstract class LoginFlow : Component
{
    LoginFlowState? flowInProgress;

    public LoginDataPersistence Persistence { get; private set; } = null!;

    /// <summary>The available identity providers. Signing in with any other provider fails.</summary>
    public Dictionary<IdSource, IdSourceNetwork> LoginIdSources { get; } = [];

    /// <summary>Whether a login has started and has neither created a session nor been aborted.</summary>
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

    /// <summary>Ends the login because a session was created.</summary>
    protected void FinishLoginFlow() => flowInProgress = null;
}
