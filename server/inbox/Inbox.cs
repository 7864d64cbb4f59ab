using Varnu.NotificationHub;

namespace Gridora.Server;

/// <summary>News for a player that wait to be read.</summary>
static class Inbox
{
    /// <summary>The client fetches them in one message, which has to hold them all.</summary>
    const int Room = 50;

    /// <summary>An entry with the id of an older one takes its place.</summary>
    public static void Put(World world, Player to, Player from, Notification news)
    {
        news.Datetime = world.Now.ToWire();
        news.SenderId = from.Id;
        news.SenderFullName = from.Name;
        Remove(to, news.NotificationId);
        to.Inbox = [.. to.Inbox.TakeLast(Room - 1), news];
        world.Send(to.Id, new() { Notification = news });
    }

    public static Notification? Find(Player player, string id) => player.Inbox.Find(news => news.NotificationId == id);

    public static void Remove(Player player, string id) => player.Inbox.RemoveAll(news => news.NotificationId == id);

    public static void Answer(Caller caller) =>
        caller.Reply(new() { NotificationResponse = new() { Notifications = { caller.Player.Inbox } } });
}
