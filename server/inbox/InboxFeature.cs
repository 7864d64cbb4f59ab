namespace Gridora.Server;

/// <summary>Stored notifications. Other features put entries in through <see cref="Inbox"/>.</summary>
sealed class InboxFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.NotificationRequest, (caller, _) => Inbox.Answer(caller));
        registry.Request(RequestType.CollectNotificationRequest, (caller, request) => InboxBonuses.Collect(caller, request.CollectNotificationRequest));
        registry.Ignore(RequestType.RegisterPushNotificationsRecipient);
    }
}
