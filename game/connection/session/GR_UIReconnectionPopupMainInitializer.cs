using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>Shows the reconnection popup when the connection drops, and asks the player what to do if reconnecting fails.</summary>
public sealed class GR_UIReconnectionPopupMainInitializer : Component, IDependantModule
{
    bool isAskingPlayer;

    public IReadOnlyList<Type> DependenceManagers { get; } =
        [typeof(ReconnectionManager), typeof(ILoginFlowEvents), typeof(NetworkTcpBaseManager)];

    static IConnectionScreens? Screens => ServiceImplementationHolder<IConnectionScreens>.Implementation;

    public void Enable()
    {
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection += OnDisconnection;
        Managers.Get<ILoginFlowEvents>()!.ShowWaitForConnectionUI += OpenReconnectionPopup;
        Managers.Get<ReconnectionManager>()!.OnReconnectionStopped += OnReconnectionStopped;
        Managers.Get<ReconnectionManager>()!.OnReconnectionRestarted += OnReconnectionRestarted;
        Managers.Get<ReconnectionManager>()!.OnReconnectionStarted += OnAttempt;
        Managers.Get<NetworkTcpBaseManager>()!.OnConnectionSuccess += OnAttempt;
    }

    public void Disable()
    {
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection -= OnDisconnection;
        Managers.Get<ILoginFlowEvents>()!.ShowWaitForConnectionUI -= OpenReconnectionPopup;
        Managers.Get<ReconnectionManager>()!.OnReconnectionStopped -= OnReconnectionStopped;
        Managers.Get<ReconnectionManager>()!.OnReconnectionRestarted -= OnReconnectionRestarted;
        Managers.Get<ReconnectionManager>()!.OnReconnectionStarted -= OnAttempt;
        Managers.Get<NetworkTcpBaseManager>()!.OnConnectionSuccess -= OnAttempt;
    }

    /// <summary>The live-issues popup replaces the reconnection popup while the server is down.</summary>
    public void OnLiveIssuesShown(bool shown)
    {
        if (shown)
            Screens?.CloseWaitingForReconnectionPopup();
        else
            OpenIfReconnectionFollows();
    }

    void OnDisconnection(string reason) => OpenReconnectionPopup();

    /// <summary>Only for reconnections: a login at start-up or on request has its own popup.</summary>
    void OpenReconnectionPopup()
    {
        var isReconnection = Managers.Get<StartupFlowManager>() is { Context: StartupFlowManager.ConnectionContext.Quick };
        if (isReconnection && Screens is { IsLoginShown: false } screens)
            screens.OpenWaitingForReconnectionPopup();
    }

    void OnReconnectionStopped()
    {
        Screens?.CloseWaitingForReconnectionPopup();
        Screens?.OpenCantConnectPopup();
        isAskingPlayer = true;
    }

    void OnReconnectionRestarted()
    {
        isAskingPlayer = false;
        Screens?.CloseCantConnectPopup();
        OpenIfReconnectionFollows();
    }

    /// <summary>A return from the background starts new attempts without the player's answer.</summary>
    void OnAttempt()
    {
        if (isAskingPlayer)
            OnReconnectionRestarted();
    }

    /// <summary>The player cannot close the popup; only the end of an attempt does.</summary>
    void OpenIfReconnectionFollows()
    {
        if (Network.Tcp is not { IsConnected: true } && Managers.Get<ReconnectionManager>()!.MayReconnect)
            OpenReconnectionPopup();
    }
}
