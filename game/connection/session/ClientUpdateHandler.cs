/*
 * Subscribes to login replies and disconnect notices for as long as the component lives. A login
 * reply updates a static flag that other code can read without an instance, and a disconnect
 * notice may open a popup through the registered screens. The flag belongs to the class, so it
 * outlives the component and is cleared through the statics reset instead.
 */
using Gridora.Core;
using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.Connection;

/// <summary>Handles the server's notices that a client update is available or required.</summary>
public sealed class ClientUpdateHandler : Component
{
    static ClientUpdateHandler() => Statics.OnReset(() => IsClientUpdateAvailable = false);

    /// <summary>As reported at the last login. The home page offers the update.</summary>
    public static bool IsClientUpdateAvailable { get; private set; }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<CreateSessionMessage>(OnCreateSessionMessageReceived);
        Network.SubscribeToResponse<DisconnectMessage>(OnDisconnectMessageReceived);
    }

    protected override void OnDestroyed()
    {
        Network.UnsubscribeFromResponse<CreateSessionMessage>(OnCreateSessionMessageReceived);
        Network.UnsubscribeFromResponse<DisconnectMessage>(OnDisconnectMessageReceived);
    }

    static void OnCreateSessionMessageReceived(FromServer message)
    {
        // A refused login carries no LoginSuccess and leaves the flag at its previous value.
        if (message.CreateSessionResponse.LoginSuccess is { } login)
            IsClientUpdateAvailable = login.IsClientUpdateAvailable;
    }

    static void OnDisconnectMessageReceived(FromServer message)
    {
        if (message.Disconnect.Reason == Disconnect.Types.Reason.IncompatibleClient)
            ServiceImplementationHolder<IConnectionScreens>.Implementation?.OpenHardUpdateGamePopup();
    }
}
