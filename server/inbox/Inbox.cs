using Varnu.NotificationHub;
using Kind = Varnu.NotificationHub.Notification.TypeOneofCase;

namespace Gridora.Server;

/// <summary>A player's notifications: news, and things to collect or to answer.</summary>
static class Inbox
{
    /// <summary>The client fetches them all in one message, which has to fit in a frame.</summary>
    public const int Capacity = 50;

    /// <summary>Leaves room for what has to be answered.</summary>
    const int MaxToCollect = 40;

    /// <summary>For entries that state no expiry of their own.</summary>
    static readonly TimeSpan lifetime = TimeSpan.FromDays(3);

    /// <summary>Stores and pushes an entry. It replaces one with the same id; without an id it gets a new one.</summary>
    public static void Put(World world, Player to, Player from, Notification notification)
    {
        if (notification.NotificationId.Length == 0)
            notification.NotificationId = world.Random.NextId();
        notification.Datetime = world.Now.ToWire();
        notification.SenderId = from.Id;
        notification.SenderFullName = from.Name;
        Remove(to, notification.NotificationId);
        RemoveExpired(world, to);
        if (CanBeCollected(notification) && to.Inbox.FindAll(CanBeCollected) is { Count: >= MaxToCollect } waiting)
            to.Inbox.Remove(waiting.MinBy(entry => IsExpired(world, entry) ? 0 : Importance(entry))!);
        to.Inbox.Add(notification);
        while (to.Inbox.Count > Capacity)
            to.Inbox.Remove(to.Inbox.MinBy(Importance)!);
        // News is shown at once even if it is not kept. An invitation that is not kept could not be answered.
        if (Importance(notification) == 0 || Find(to, notification.NotificationId) != null)
            world.Send(to.Id, new() { Notification = notification });
    }

    public static Notification? Find(Player player, string id) => player.Inbox.Find(notification => notification.NotificationId == id);

    /// <summary>Removes and returns the player's first matching entry that has not expired. This makes a claim succeed only once.</summary>
    public static Notification? Take(World world, Player player, Predicate<Notification> matches)
    {
        RemoveExpired(world, player);
        var notification = player.Inbox.Find(entry => !IsExpired(world, entry) && matches(entry));
        if (notification != null)
            Remove(player, notification.NotificationId);
        return notification;
    }

    public static void Remove(Player player, string id) => player.Inbox.RemoveAll(notification => notification.NotificationId == id);

    /// <summary>Removes a join request, also from a connected client. The protocol can withdraw no other kind.</summary>
    public static void WithdrawJoinRequest(World world, Player player, string id)
    {
        // Also an expired one: the client lists an outcome until it is told to drop it.
        if (Find(player, id)?.Clone() is not { JoinRequest: not null } withdrawn)
            return;
        Remove(player, id);
        withdrawn.JoinRequest.Status = JoinRequest.Types.Status.NotApplied;
        world.Send(player.Id, new() { Notification = withdrawn });
    }

    /// <summary>Withdraws a deleted player's invitations. Gifts and news stay, without their sender.</summary>
    public static void MaskSender(World world, AccountDeleted deleted)
    {
        bool IsTheirs(Notification entry) => entry.SenderId == deleted.Player.Id;

        foreach (var receiver in world.Records.Where<Player>(player => player.Inbox.Exists(IsTheirs)))
        {
            receiver.Inbox.RemoveAll(entry => IsTheirs(entry) && entry.InviteNotification != null);
            foreach (var entry in receiver.Inbox.FindAll(IsTheirs))
            {
                (entry.SenderId, entry.SenderFullName) = (deleted.MaskedId, AccountDeleted.MaskedName);
                entry.GiftNotification?.SenderId = deleted.MaskedId;
            }
        }
    }

    public static void Answer(Caller caller)
    {
        RemoveExpired(caller.World, caller.Player);
        caller.Reply(new() { NotificationResponse = new() { Notifications = { caller.Player.Inbox.Where(entry => !IsExpired(caller.World, entry)) } } });
    }

    /// <summary>
    /// Also removes what has been sent while the clock was ahead. A gift that only seems to have expired, because the clock is ahead now,
    /// is just hidden.
    /// </summary>
    static void RemoveExpired(World world, Player player) => player.Inbox.RemoveAll(entry => CanBeCollected(entry)
        ? ExpiryOf(entry) <= world.Now - world.MaxClockError
        : IsExpired(world, entry) || Times.FromWire(entry.Datetime) > world.Now.AddDays(1));

    static bool IsExpired(World world, Notification notification) => ExpiryOf(notification) <= world.Now;

    static DateTimeOffset ExpiryOf(Notification notification)
    {
        if (notification.TypeCase is Kind.SocialLoginBonus or Kind.FriendsTrackBonus)
            return DateTimeOffset.MaxValue;

        var stated = notification.GiftNotification?.ExpiresOn ?? notification.InviteNotification?.ExpiresOn
            ?? notification.SkillProtection?.ExpiresOn ?? notification.JoinRequest?.ExpiresOn;
        return string.IsNullOrEmpty(stated) ? Times.FromWire(notification.Datetime) + lifetime : Times.FromWire(stated);
    }

    static bool CanBeCollected(Notification notification) => Importance(notification) >= 3;

    /// <summary>A full inbox drops the oldest of its least important entries, which may be the new one.</summary>
    static int Importance(Notification notification) => notification.TypeCase switch
    {
        Kind.StandardNotification or Kind.ReferralBonus => 0,
        Kind.InviteNotification => 1,
        Kind.JoinRequest or Kind.SkillProtection => 2,
        Kind.GiftNotification => 3,
        _ => 4,
    };
}
