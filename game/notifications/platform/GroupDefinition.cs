/*
 * Describes one configured notification group, including its buttons by action id.
 */
namespace Gridora.Notifications.Local;

public sealed record GroupDefinition(
    string GroupName, string SummaryText, int Priority, bool IsStackable, IReadOnlyList<string> ActionIds, string SmallIconResourceName, string LargeIconResourceName);
