namespace Gridora.Notifications.Local;

/// <summary>The configured channels, groups, actions and categories. Each reading of the configuration replaces them.</summary>
public sealed class NotificationsSetup
{
    public IReadOnlyList<ChannelDefinition> Channels { get; set; } = [];

    public IReadOnlyList<GroupDefinition> Groups { get; set; } = [];

    public IReadOnlyList<ActionDefinition> Actions { get; set; } = [];

    /// <summary>Not handed to the system, which has no categories.</summary>
    public IReadOnlyList<CategoryDefinition> Categories { get; set; } = [];

    public void ExecuteSetup() => SystemNotifications.Setup(Channels, Groups, Actions);
}
