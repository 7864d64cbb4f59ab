/*
 * Builds notification messages for tests that fill the client's inbox without a server. Each
 * public factory sets one kind of payload and hands it to From, which stamps the id, sender and
 * time. Times are ISO strings relative to the current time, so an entry keeps its age whenever the
 * test runs.
 */
using Gridora.Core;
using Varnu.NotificationHub;
using Status = Varnu.NotificationHub.JoinRequest.Types.Status;

namespace Gridora.Tests.Notifications;

/// <summary>Inbox entries as the server sends them.</summary>
static class FakeInbox
{
    public static Notification Gift(string sender, string product = "energy", uint quantity = 10, int age = 0) =>
        From(sender, age, new() { GiftNotification = new() { GiftId = sender, ProductId = product, Quantity = quantity } });

    public static Notification Change(string sender, string product, int delta, string style = "lose", int age = 0) =>
        From(sender, age, new() { StandardNotification = new() { Style = style, ProductId = product, Delta = delta } });

    /// <summary>
    /// The entry is always 90 minutes old, and its expiry follows from minutesLeft alone, so -1
    /// gives a protection that is already over.
    /// </summary>
    public static Notification Protection(string id, int minutesLeft) =>
        From(id, 90, new() { SkillProtection = new() { ExpiresOn = In(minutesLeft), DurationSecs = 86400 } });

    /// <summary>
    /// Expiry is one day after sending: with an age of 60 it lies 1380 minutes ahead, and an age
    /// above 1440 puts it in the past.
    /// </summary>
    public static Notification Invite(string sender, string teamId, int age = 0) =>
        From(sender, age, new() { InviteNotification = new() { SenderId = sender, SenderTeamId = teamId, ExpiresOn = In(1440 - age) } });

    public static Notification Request(string sender, string teamId, Status status, int age = 0) =>
        From(sender, age, new() { JoinRequest = new() { RequestId = sender, RequesterId = sender, TeamId = teamId, Status = status, ExpiresOn = In(1440 - age) } });

    public static Notification Friends(string id) => From(id, 30, new()
    {
        FriendsTrackBonus = new()
        {
            Prize = new() { Rank = 3 },
            Bonus = { new[] { ("energy", 80u), ("hard_currency", 25u), ("xp", 300u) }.Select(line => new FriendsTrackBonus.Types.Bonus { ProductId = line.Item1, Quantity = line.Item2 }) },
        },
    });

    /// <summary>
    /// Negative minutes give a time in the past.
    /// </summary>
    static string In(int minutes) => DateTimeUtils.ConvertToIso(DateTimeUtils.GetCurrentTime().AddMinutes(minutes));

    /// <summary>The sender's name also serves as the entry's id. The age is in minutes.</summary>
    static Notification From(string sender, int age, Notification notification)
    {
        // Two entries from one sender would share an id, so tests that need to tell them apart use
        // different senders.
        notification.NotificationId = notification.SenderId = notification.SenderFullName = sender;
        notification.Datetime = In(-age);
        return notification;
    }
}
