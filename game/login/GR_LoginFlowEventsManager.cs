using Gridora.Core;

namespace Gridora.Login;

/// <summary>Lets the login, its screens, the start-up and the player's data tell each other things without knowing each other.</summary>
public sealed class GR_LoginFlowEventsManager : BaseManager, ILoginFlowEvents
{
    /// <summary>The popup that asks whether to change the account gets the way to answer.</summary>
    public Action<Action<bool>>? UpdateCallbackForConfirmIdentityChangePopup { get; set; }

    /// <summary>The popup that offers to log out and try again gets the way to answer.</summary>
    public Action<Action<bool>>? UpdateCallbackForConfirmLogoutAndTryAgainPopup { get; set; }

    public Action? OnLogout { get; set; }

    public Action? ShowWaitForConnectionUI { get; set; }

    public Action? DismissWaitForConnectionUI { get; set; }

    public Action<string>? ShowConnectionErrorUI { get; set; }

    public Action? ResolveFlow { get; set; }

    /// <summary>Enough to read a sentence.</summary>
    public float ConnectionErrorUIDuration => 2.5f;
}
