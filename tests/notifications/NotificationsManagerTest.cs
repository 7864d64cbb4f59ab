/*
 * Tests the client's notification manager alone, with entries from FakeInbox in place of a server.
 * Entries are added singly or as a whole list, and the tests then read what the two tabs show,
 * which events were raised and what ThereIsSomethingNew reports. The entry ids are the sender
 * names, so the expected results can be read as names.
 */
using Gridora.Core;
using Gridora.Notifications;
using Gridora.Tests.Ui;
using static Gridora.Tests.Notifications.FakeInbox;
using Status = Varnu.NotificationHub.JoinRequest.Types.Status;

namespace Gridora.Tests.Notifications;

public class NotificationsManagerTest : UiTest
{
    static GR_NotificationsManager Inbox => Managers.Get<GR_NotificationsManager>()!;

    [Fact]
    public void The_gifts_tab_orders_entries_by_kind_and_age_and_skips_empty_ones()
    {
        Inbox.ReplaceNotificationsList(
        [
            Friends("prize"), Change("loss", "defence", -1, age: 5), Gift("old", age: 9), Gift("new", age: 1), Gift("taken", age: 2), Protection("over", -1),
            Protection("shield", 5), Gift("empty", quantity: 0), Change("zero", "xp", 0), Change("sent", "energy", -5, "gift"), Invite("host", "club"),
        ]);
        Inbox.OnGiftingConsumption("taken");
        // Open gifts come first, newest before oldest, then the shield, then the taken gift, the
        // loss and the prize with ages 2, 5 and 30. Left out are the expired protection, the gift
        // of 0, the change of 0, the "gift" style change and the invitation. The test does not add
        // guest_login itself.
        Assert.Equal("guest_login new old shield taken loss prize", string.Join(' ', UINotificationsTab.GetCurrentTabNotifications().Select(entry => entry.Id)));
    }

    [Fact]
    public void Invitations_of_a_club_merge_only_while_the_first_is_open()
    {
        var announced = new List<string>();
        Inbox.NewNotificationReceived += entry => announced.Add(entry.Id);
        Inbox.AddNotification(Invite("a", "club"));
        Inbox.AddNotification(Invite("b", "club"));
        // The second invitation adds its sender to the first entry. It is not announced, which is
        // why "b" is missing at the end.
        Assert.Equal(["a", "b"], Inbox.GetNotifications<NotificationInviteData>().Single().SenderIds);

        Inbox.OnTeamInviteDeclined("club");
        Assert.Empty(UIInvitesTab.GetNotifications());
        // The first entry has been declined, so this one must not vanish into it but opens a new
        // entry.
        Inbox.AddNotification(Invite("c", "club"));
        Assert.Equal("c", UIInvitesTab.GetNotifications().Single().Id);
        Assert.Equal(["a", "c"], announced);
    }

    [Fact]
    public void Only_open_entries_count_and_news_stays_unread_until_the_page_is_seen()
    {
        Inbox.ReplaceNotificationsList([Gift("gift", age: 9), Request("yes", "club", Status.Accepted, 9), Request("foreign", "club", Status.Requested, 9)]);
        // The gift and the accepted request count. The request to a club that is not the player's
        // own does not.
        Assert.Equal((true, 2), (Inbox.ThereIsSomethingNew(out var count), count));
        Inbox.OnGiftingConsumption("gift");
        Inbox.OnPrivateTeamInviteCanceled("yes");
        // Nothing is left to act on, but the entries have not been seen, so there is still
        // something new.
        Assert.Equal((true, 0), (Inbox.ThereIsSomethingNew(out count), count));

        GameState.Set<NotificationsState>();
        Inbox.UpdateLastReadNotificationTimestamp();
        uint lost = 0;
        Inbox.OnExperienceLost += amount => lost += amount;
        // The loss is reported at once as a positive 20. It is not new while the notifications
        // state is active but becomes so in the menu, even though it is dated nine minutes back.
        Inbox.AddNotification(Change("thief", "xp_points", -20, age: 9));
        Assert.Equal((false, 20u), (Inbox.ThereIsSomethingNew(out _), lost));
        GameState.Set<MenuState>();
        Assert.True(Inbox.ThereIsSomethingNew(out _));
    }
}
