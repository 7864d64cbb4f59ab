/*
 * Adds the inbox manager and the other notification objects to the node it is given, and ties the
 * collect button of an inbox item to the gift sound. LibrariesManager offers shortcuts to three of
 * these objects.
 */
using Gridora.Engine;
using Gridora.Notifications.Local;
using Gridora.Ui;

namespace Gridora.Notifications;

/// <summary>The inbox, the reminders, and starting the game from a notification.</summary>
public sealed class NotificationsFeature : Feature
{
    public override void AddSoundCues(AudioIntegration sounds) => sounds.On(UINotificationItem.Event.OnCollectButtonClick, () => new("sfx_gift_collect"));

    protected override void AddObjects(Node node)
    {
        node.Add<GR_NotificationsManager>();
        node.Add<NotificationAudioIntegration>();
        node.Add<NotificationsService>();
        node.Add<GR_LocalNotifications>();
        node.Add<GR_LaunchingNotifications>();
    }
}
