namespace Gridora.Connection;

/// <summary>What the connection shows and asks of the screens. The UI installs itself as the service.</summary>
public interface IConnectionScreens
{
    /// <summary>The player is logging in, which has its own page and popup.</summary>
    bool IsLoginShown { get; }

    void OpenWaitingForReconnectionPopup();

    void CloseWaitingForReconnectionPopup();

    void OpenCantConnectPopup();

    void CloseCantConnectPopup();

    /// <summary>The game is too old for the server: the popup can't be closed.</summary>
    void OpenHardUpdateGamePopup();

    /// <summary>Fills the page again with what the server says now.</summary>
    void RefreshCurrentPage();

    /// <summary>Goes where the link leads that the game was opened with, if that is still to be done.</summary>
    void TryToOpenAppLink();
}
