using Gridora.Core;

namespace Gridora.Login;

/// <summary>What the steps of one login tell each other.</summary>
public sealed class LoginFlowState
{
    /// <summary>The identity source that this login is for.</summary>
    public IdSource LoginTarget { get; set; }

    /// <summary>The source of the session that there was when this login began.</summary>
    public IdSource CurrentIdSource { get; init; }

    /// <summary>The source stored at the last login.</summary>
    public IdSource LastUsedIdSource { get; set; }

    /// <summary>What the game server is shown.</summary>
    public string ServerAuthenticationToken { get; set; } = "";

    /// <summary>A second token of the account, to be stored before the server is asked.</summary>
    public string AlternateToken { get; set; } = "";

    /// <summary>The guest's account belongs to that source now. The guest's own token goes once there is a session with it, not before.</summary>
    public bool GuestIsLinked { get; set; }

    /// <summary>From then on no step runs any more, whatever answers still come.</summary>
    internal bool IsAborted { get; private set; }

    /// <summary>The step that runs or waits. A login is in one place at a time.</summary>
    internal LoginFlowStep? CurrentStep { get; set; }

    internal void Abort()
    {
        IsAborted = true;
        CurrentStep?.PerformStepAbort();
    }
}
