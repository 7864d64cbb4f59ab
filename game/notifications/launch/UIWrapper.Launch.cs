using Gridora.Notifications.Local;

namespace Gridora.Ui;

public static partial class UIWrapper
{
    /// <summary>Opens the page that a tapped notification asks for, or else the usual first page.</summary>
    public static void OpenLaunchPage(bool closePopups)
    {
        if (GR_LaunchingNotifications.Instance?.TryToOpenPageToShowAtLaunch() is null or GR_LaunchingNotifications.PageType.None)
            OpenAppLinkOrMainPage(closePopups);
    }
}
