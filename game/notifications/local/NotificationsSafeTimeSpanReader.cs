/*
 * Reads the general quiet hours from key and value rows; GR_LocalNotifications fetches them when
 * the setup completes.
 */
using Gridora.Config;

namespace Gridora.Notifications.Local;

/// <summary>The general quiet hours. The defaults apply unless the sheet has all four values.</summary>
public sealed class NotificationsSafeTimeSpanReader : IConfigurationReader
{
    /// <summary>
    /// The order must match the SafeTimeSpan parameters, because the values are passed on by
    /// position.
    /// </summary>
    static readonly string[] keys = ["BeginHour", "EndHour", "MinutesToWaitWhenPushIsDelayed", "MaxAdditionalRandomSecondsForDelayedNotifications"];

    public PrioritySortingOrder Priority => PrioritySortingOrder.Normal;

    public SafeTimeSpan SafeTimeSpan { get; private set; } = new();

    public void OnConfigFileParsed(IFileParser parser)
    {
        var rows = parser.GetEntries("notificationsSafeTimeSpan");
        // The last row for a key wins, and a missing key gives null, which discards the other
        // three values too.
        var values = keys.Select(key => rows.FindLast(row => row.GetString("k") == key)?.GetInt("v")).ToList();
        SafeTimeSpan = values is [{ } begin, { } end, { } minutes, { } seconds] ? new(begin, end, minutes, seconds) : new();
    }
}
