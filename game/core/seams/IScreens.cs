namespace Gridora.Core;

/// <summary>The few screens that the start-up opens itself. The UI registers itself as the implementation.</summary>
public interface IScreens
{
    bool HasPopup { get; }

    void OpenLoginPage(bool closePopups);

    void OpenWaitingForLoginPopup();

    void OpenStolenLoginPopup();

    void OpenBannedAccountPopup();

    void CloseAllPopups();
}
