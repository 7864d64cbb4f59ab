namespace Gridora.Server;

/// <summary>Stored notifications. Collecting one is a placeholder.</summary>
sealed class InboxFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.NotificationRequest, (caller, _) => Inbox.Answer(caller));
        registry.ConstantReply(RequestType.CollectNotificationRequest,
            new() { CollectNotificationResponse = new() { Failure = CollectNotificationResponse.Types.Failure.InvalidId } });
        registry.Ignore(RequestType.RegisterPushNotificationsRecipient);
    }
}
