/*
 * Turns the JSON payload of a tapped notification into a record, or into null when the payload
 * doesn't fit its origin. GR_LaunchingNotifications calls Build on receipt and keeps the result
 * until a session is created. It then runs ExecuteActions, whose effect is to set the page to show
 * at launch.
 */
using Gridora.Core;
using JsonObject = System.Collections.Generic.Dictionary<string, object?>;

namespace Gridora.Notifications.Local;

/// <summary>The notification that the game was opened from.</summary>
/// <param name="NotificationId">Only local notifications have one.</param>
/// <param name="Actions">Only remote notifications have any.</param>
public sealed record GR_LaunchingNotification(
    LaunchOrigin NotificationOrigin, string MessageId, string? NotificationId, IReadOnlyList<GR_LaunchingNotificationAction> Actions)
{
    /// <summary>Null for a payload that lacks what its origin requires.</summary>
    public static GR_LaunchingNotification? Build(string json, LaunchOrigin origin) => (Json.Deserialize(json), origin) switch
    {
        (JsonObject payload, LaunchOrigin.Local) when TextOf(payload, "notificationId") is { } id && TextOf(payload, "messageId") is [_, ..] messageId =>
            new(origin, messageId, id, []),
        (JsonObject payload, LaunchOrigin.Remote) when payload.GetValueOrDefault("user_dict") is JsonObject data =>
            new(origin, TextOf(data, "campaign_id") ?? TextOf(data, "type") ?? "", null, ActionsOf(data)),
        _ => null,
    };

    /// <summary>
    /// Runs in payload order, and a later "openpage" overwrites an earlier one: "chat" followed by
    /// an unknown page leaves PageType.None.
    /// </summary>
    public void ExecuteActions()
    {
        foreach (var action in Actions)
            action.Execute();
    }

    /// <summary>
    /// A missing or non-list value gives no actions, and entries that aren't objects are dropped.
    /// </summary>
    static List<GR_LaunchingNotificationAction> ActionsOf(JsonObject data) =>
    [
        .. (data.GetValueOrDefault("actions_at_launch") as List<object?> ?? []).OfType<JsonObject>()
            .Select(action => new GR_LaunchingNotificationAction(TextOf(action, "type") ?? "", TextOf(action, "param") ?? "")),
    ];

    /// <summary>
    /// A number counts as missing, which is why the scheduler writes notificationId as text.
    /// </summary>
    static string? TextOf(JsonObject map, string key) => map.GetValueOrDefault(key) as string;
}
