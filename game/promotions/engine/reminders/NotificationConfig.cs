namespace Gridora.Promotions;

/// <summary>A reminder of an offer. The message is a text id, and the delta time is the distance in seconds from the moment.</summary>
public sealed record NotificationConfig(string Identifier, string Message, NotificationType NotificationType, int DeltaTime);
