namespace Gridora.Notifications.Local;

/// <summary>A button on a notification.</summary>
public sealed record ActionDefinition(string Id, string Title, ActionOption IosOptions, string AndroidName);
