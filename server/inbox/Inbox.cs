using Varnu.NotificationHub;

namespace Gridora.Server;

/// <summary>A player's unread notifications.</summary>
static class Inbox
{
    /// <summary>The client fetches them all in one message, which has to fit in a frame.</summary>
    const int Capacity = 50;

    /// <summary>Replaces an older notification with the same id.</summary>
    public static void Put(World world, Player to, Player from, Notification notification)
    {
        notification.Datetime = world.Now.ToWire();
        notification.SenderId = from.Id;
        notification.SenderFullName = from.Name;
        Remove(to, notification.NotificationId);
        to.Inbox = [.. to.Inbox.TakeLast(Capacity - 1), notification];
        world.Send(to.Id, new() { Notification = notification });
    }

    public static Notification? Find(Player player, string id) => player.Inbox.Find(notification => notification.NotificationId == id);

    public static void Remove(Player player, string id) => player.Inbox.RemoveAll(notification => notification.NotificationId == id);

    public static void Answer(Caller caller) =>
        caller.Reply(new() { NotificationResponse = new() { Notifications = { caller.Player.Inbox } } });
}
