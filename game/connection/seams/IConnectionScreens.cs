namespace Gridora.Connection;

/// <summary>The screens that the connection layer needs. The UI registers itself as the implementation.</summary>
public interface IConnectionScreens
{
    /// <summary>Whether the login page or the login popup is shown.</summary>
    bool IsLoginShown { get; }

    void OpenWaitingForReconnectionPopup();

    void CloseWaitingForReconnectionPopup();

    void OpenCantConnectPopup();

    void CloseCantConnectPopup();

    /// <summary>Shown when the client is too old for the server. The popup cannot be closed.</summary>
    void OpenHardUpdateGamePopup();

    /// <summary>Reloads the current page with fresh server data.</summary>
    void RefreshCurrentPage();

    /// <summary>Lets the open popups request again what was lost with the connection.</summary>
    void RefreshPopups();

    /// <summary>Opens the deep link that launched the game, if it is still pending.</summary>
    void TryToOpenAppLink();
}
