namespace Gridora.Core;

/// <summary>The few screens that the start-up opens by itself. The UI installs itself as the service.</summary>
public interface IScreens
{
    bool HasPopup { get; }

    void OpenLoginPage(bool closePopups);

    void OpenWaitingForLoginPopup();

    void OpenStolenLoginPopup();

    void OpenBannedAccountPopup();

    void CloseAllPopups();
}
