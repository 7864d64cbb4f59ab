/*
 * Turns the rows of the "notificationsList" sheet into reminder definitions, looked up by
 * messageId. The rows are kept, because the texts are localized while parsing:
 * GR_LocalNotifications calls ParseDefinitions again when the language changes. GameReminders
 * copies definitions from here and returns no reminders at all while DefinitionsReady is false.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Core;

namespace Gridora.Notifications.Local;

/// <summary>The definitions of the reminders, in the current language.</summary>
public sealed class NotificationsListReader : IConfigurationReader
{
    readonly Dictionary<string, Notification> notificationsByMessageId = [];
    readonly Dictionary<string, CustomSafeTimespan> customSafeTimeSpanByMessageId = [];
    /// <summary>
    /// Null until the sheet has arrived, in which case a language change parses nothing.
    /// </summary>
    List<IEntryParser>? definitionsList;

    public PrioritySortingOrder Priority => PrioritySortingOrder.Normal;

    /// <summary>False before the sheet has been read, and after a row that could not be read.</summary>
    public bool DefinitionsReady { get; private set; }

    /// <summary>Returns a copy, or an empty record for an unknown id.</summary>
    public Notification GetDefinition(string messageId) => notificationsByMessageId.TryGetValue(messageId, out var definition) ? definition with { } : new();

    /// <summary>
    /// Finds a window only for a row that asks for quiet hours and gives both of its own bounds.
    /// </summary>
    public CustomSafeTimespan? GetCustomSafeTimespan(string messageId) => customSafeTimeSpanByMessageId.GetValueOrDefault(messageId);

    public void OnConfigFileParsed(IFileParser parser)
    {
        definitionsList = parser.GetEntries("notificationsList");
        ParseDefinitions();
    }

    public void ParseDefinitions()
    {
        // Lowered first and raised only after the last row, so an exception in between leaves it
        // false and half-filled dictionaries aren't used for scheduling.
        DefinitionsReady = false;
        if (definitionsList is null)
            return;
        notificationsByMessageId.Clear();
        customSafeTimeSpanByMessageId.Clear();
        foreach (var row in definitionsList)
        {
            var definition = Read(row);
            // Both bounds must be readable; with just one, the message keeps the general quiet
            // hours.
            if (definition.ApplySafeTimespan && TimeOf(row, "overwriteSafeTimespanBeginTime") is { } begin && TimeOf(row, "overwriteSafeTimespanEndTime") is { } end)
            {
                customSafeTimeSpanByMessageId[definition.MessageId] = new(begin, end);
                // Stops the scheduler from applying the general quiet hours as well; GameReminders
                // applies the stored window.
                definition = definition with { ApplySafeTimespan = false };
            }

            // When two rows share a messageId, the later definition wins.
            notificationsByMessageId[definition.MessageId] = definition;
        }

        DefinitionsReady = true;
    }

    /// <summary>
    /// A cell such as "21:30" is read with today's date, which does no harm because the calculator
    /// compares times of day.
    /// </summary>
    static DateTime? TimeOf(IEntryParser row, string column) => DateTime.TryParse(row.GetString(column), CultureInfo.InvariantCulture, out var time) ? time : null;

    /// <summary>
    /// UserData carries the messageId into the payload, where GR_LaunchingNotification.Build
    /// requires it. A negative repeat interval becomes 0, since casting -1 to uint would give
    /// 4294967295. An empty or unknown androidPriority throws and so ends the parse.
    /// </summary>
    static Notification Read(IEntryParser row) => new()
    {
        NotificationId = row.GetInt("id"),
        MessageId = row.GetString("messageId"),
        UserData = new() { ["messageId"] = row.GetString("messageId") },
        Text = row.GetLocalized("text"),
        SoundFileName = row.GetString("soundFileName"),
        IosCategory = row.GetString("iosCategory"),
        IosRepeatInterval = (uint)Math.Max(0, row.GetInt("iosRepeatInterval")),
        IosThreadIdentifier = row.GetString("iosThreadIdentifier"),
        IosAttachmentId = row.GetString("iosAttachmentId"),
        AndroidGroupName = row.GetString("androidGroupName"),
        AndroidChannelId = row.GetString("androidChannelId"),
        AndroidTitle = row.GetLocalized("androidTitle"),
        AndroidSummaryText = row.GetLocalized("androidSummaryText"),
        AndroidIsStackable = row.GetBool("androidIsStackable"),
        AndroidPriority = Enum.Parse<NotificationPriorityAndroid>(row.GetString("androidPriority")),
        ApplySafeTimespan = row.GetBool("applySafeTimespan"),
    };
}
