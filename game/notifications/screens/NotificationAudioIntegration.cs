/*
 * Connects two sources, the inbox's event and the footer's dispatcher event, to one Play method.
 * No state is kept between the two: Play asks the audio side whether the sound is still running
 * and skips a second start.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Notifications;

/// <summary>Rings for a new entry and when the footer's count grows. The two often coincide, and then ring once.</summary>
public sealed class NotificationAudioIntegration : Component
{
    const GR_UIFooterNotificationsButton.Event CountGrown = GR_UIFooterNotificationsButton.Event.OnNewNotificationReceived;

    [Names(NamesAttribute.Sound)]
    const string Sound = "sfx_notification";

    protected override void OnStarted()
    {
        // Kept in locals, so that unsubscribing reaches the same objects as subscribing did.
        var (inbox, events) = (Managers.Get<GR_NotificationsManager>()!, VXEventDispatcher.Get());
        SubscribeUntilDisabled(() => inbox.NewNotificationReceived += OnNewNotification, () => inbox.NewNotificationReceived -= OnNewNotification);
        SubscribeUntilDisabled(() => events.Subscribe(CountGrown, Play), () => events.Unsubscribe(CountGrown, Play));
    }

    static void OnNewNotification(NotificationBaseData entry) => Play();

    static void Play()
    {
        if (!AudioIntegration.IsPlayingSound(Sound))
            Managers.Get<AudioManager>()?.PlaySound(Sound, 1, 1);
    }
}
