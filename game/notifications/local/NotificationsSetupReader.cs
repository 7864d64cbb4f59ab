/*
 * Fills the notification setup from four sheets, executes it and then announces that it is done.
 * GR_LocalNotifications schedules nothing until Ready is true, and it takes over the quiet hours
 * when OnSetupCompleted is raised. The low priority matters for that handler, which needs the
 * quiet hours to have been read already.
 */
using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Notifications.Local;

/// <summary>Reads the channels, groups, actions and categories, and hands them to the system. Runs after the other notification readers.</summary>
public sealed class NotificationsSetupReader : IConfigurationReader
{
    /// <summary>
    /// Both members are static and would otherwise carry an old flag and old subscribers past a
    /// reset.
    /// </summary>
    static NotificationsSetupReader() => Statics.OnReset(() =>
    {
        Ready = false;
        OnSetupCompleted = null;
    });

    public static event Action? OnSetupCompleted;

    /// <summary>Whether reminders may be scheduled.</summary>
    public static bool Ready { get; private set; }

    public PrioritySortingOrder Priority => PrioritySortingOrder.Low;

    public void OnConfigFileParsed(IFileParser parser)
    {
        // Without a service a new setup object is filled and executed, so Ready still becomes
        // true.
        var setup = NotificationsService.Instance?.Setup ?? new();
        setup.Channels = parser.GetEntries("notificationsChannels").ConvertAll(row => new ChannelDefinition(
            row.GetString("id"), row.GetLocalized("name"), row.GetLocalized("description"), row.GetString("lockScreenVisibility"),
            row.GetString("importance"), row.GetBool("vibrationIsEnabled"), row.GetBool("supportsBadges"), row.GetString("soundFileName")));
        setup.Groups = parser.GetEntries("notificationsStackingGroups").ConvertAll(row => new GroupDefinition(
            row.GetString("groupName"), row.GetLocalized("summaryText"), row.GetInt("priority"), row.GetBool("isStackable"),
            row.GetStringList("actionIds"), row.GetString("smallIconResourceName"), row.GetString("largeIconResourceName")));
        setup.Actions = parser.GetEntries("notificationsActions").ConvertAll(row => new ActionDefinition(
            row.GetString("id"), row.GetLocalized("title"), row.GetFlags<ActionOption>("iosOptions"), row.GetLocalized("androidName")));
        setup.Categories = parser.GetEntries("notificationsCategories").ConvertAll(row => new CategoryDefinition(
            row.GetString("id"), row.GetStringList("actionIds"), row.GetFlags<CategoryOption>("options")));
        setup.ExecuteSetup();
        // Set before the event, so that handlers already see it as true. An exception above skips
        // both steps.
        Ready = true;
        OnSetupCompleted?.Invoke();
    }
}
