namespace Gridora.Promotions;

/// <summary>A reminder to schedule, with its localized message and its delay in seconds from now.</summary>
public readonly record struct Notification(string Identifier, string Message, int TimeOffset);
