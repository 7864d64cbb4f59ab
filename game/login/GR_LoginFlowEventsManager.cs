using Gridora.Core;

namespace Gridora.Login;

/// <summary>Events that decouple the login, its screens, the start-up and the player data from each other.</summary>
public sealed class GR_LoginFlowEventsManager : BaseManager, ILoginFlowEvents
{
    /// <summary>Passes the answer callback to the popup that asks whether to switch accounts.</summary>
    public Action<Action<bool>>? UpdateCallbackForConfirmIdentityChangePopup { get; set; }

    /// <summary>Passes the answer callback to the popup that offers to log out and try again.</summary>
    public Action<Action<bool>>? UpdateCallbackForConfirmLogoutAndTryAgainPopup { get; set; }

    public Action? OnLogout { get; set; }

    public Action? ShowWaitForConnectionUI { get; set; }

    public Action? DismissWaitForConnectionUI { get; set; }

    public Action<string>? ShowConnectionErrorUI { get; set; }

    public Action? ResolveFlow { get; set; }

    /// <summary>Long enough to read a sentence.</summary>
    public float ConnectionErrorUIDuration => 2.5f;
}
