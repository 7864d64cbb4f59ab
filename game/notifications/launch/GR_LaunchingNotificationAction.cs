namespace Gridora.Notifications.Local;

/// <summary>Something that a remote notification asks the game to do after the login. Unknown types do nothing.</summary>
public sealed record GR_LaunchingNotificationAction(string RawType, string RawParam)
{
    public void Execute()
    {
        if (RawType.Equals("openpage", StringComparison.OrdinalIgnoreCase))
            GR_LaunchingNotifications.Instance?.PageToShowAtLaunch = RawParam.Equals("chat", StringComparison.OrdinalIgnoreCase)
                ? GR_LaunchingNotifications.PageType.Chat
                : GR_LaunchingNotifications.PageType.None;
    }
}
