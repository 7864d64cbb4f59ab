using Gridora.Core;

namespace Gridora.Login;

/// <summary>The state shared by the steps of one login.</summary>
public sealed class LoginFlowState
{
    /// <summary>The identity source that this login is for.</summary>
    public IdSource LoginTarget { get; set; }

    /// <summary>The provider of the session that existed when this login started.</summary>
    public IdSource CurrentIdSource { get; init; }

    /// <summary>The source stored at the last login.</summary>
    public IdSource LastUsedIdSource { get; set; }

    /// <summary>The token that is sent to the game server.</summary>
    public string ServerAuthenticationToken { get; set; } = "";

    /// <summary>The account's secondary token, which is stored before connecting.</summary>
    public string AlternateToken { get; set; } = "";

    /// <summary>Once set, no further step runs, even if responses still arrive.</summary>
    internal bool IsAborted { get; private set; }

    /// <summary>The step that is running or waiting. A login has only one at a time.</summary>
    internal LoginFlowStep? CurrentStep { get; set; }

    internal void Abort()
    {
        IsAborted = true;
        CurrentStep?.PerformStepAbort();
    }
}
