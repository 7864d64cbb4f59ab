/*
 * Carries one row of the categories sheet from NotificationsSetupReader to the setup.
 */
namespace Gridora.Notifications.Local;

public sealed record CategoryDefinition(string Id, IReadOnlyList<string> ActionIds, CategoryOption Options);
