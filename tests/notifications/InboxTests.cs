/*
 * Tests the inbox rules of the server through real client connections, without the game's screens.
 * Send puts sample entries straight into a player's record, while List and Collect use the same
 * requests as a client. Records are read and changed inside World.Do. Every test gets its own
 * world, built on a temporary configuration folder that must exist before the world and is
 * released after it.
 */
using Gridora.Server;
using Gridora.Tests.Server;
using Account = Gridora.Server.Player;
using Failure = Gridora.CollectNotificationResponse.Types.Failure;
using Notification = Varnu.NotificationHub.Notification;

namespace Gridora.Tests.Notifications;

public sealed class InboxTests : IDisposable
{
    readonly TestFolder configuration = new();
    readonly TestWorld test;

    public InboxTests()
    {
        // The file has to be written before the world is created from the folder. Its reward of 20
        // is the amount the sign-in test expects.
        File.WriteAllText(Path.Combine(configuration.Path, "configuration.json"),
            """{"gameConfig": {"facebook_login_rewards": [{"product_id": "hard_currency", "quantity": "20"}]}}""");
        test = new TestWorld(configuration.Path);
    }

    public void Dispose()
    {
        // The world was built on the folder, so it goes first.
        test.Dispose();
        configuration.Dispose();
    }

    [Fact]
    public async Task The_sign_in_bonus_is_paid_once_and_only_to_its_owner()
    {
        using var owner = await test.Connect().Login();
        using var other = await test.Connect().Login();
        Send(owner, "sign-in", "gift", "sign-in");
        var entries = await List(owner);
        // Three were sent, but a second sign-in bonus is not added while one is waiting.
        Assert.Equal(2, entries.Count);

        Assert.Null((await Collect(other, entries[0])).Success);
        // The plain gift is refused with InvalidType: this request pays out the sign-in bonus, not
        // gifts.
        Assert.Equal(Failure.InvalidType, (await Collect(owner, entries[1])).Failure);
        Assert.Equal(20, (await Collect(owner, entries[0])).Success.WalletUpdates.Updates.Single().DeltaAmount);
        Assert.Null((await Collect(owner, entries[0])).Success);
        // Having been collected, the bonus is not offered again, and the gift is all that remains.
        Send(owner, "sign-in");
        Assert.Equal([entries[1]], await List(owner));
    }

    [Fact]
    public async Task A_full_inbox_drops_news_before_gifts_and_entries_expire()
    {
        using var client = await test.Connect().Login();
        // This is two entries more than fit. The gift is still at index 1 afterwards, so the news
        // made way although it came later.
        Send(client, ["sign-in", "gift", .. Enumerable.Repeat("helmet", Inbox.Capacity)]);
        var entries = await List(client);
        Assert.Equal(Inbox.Capacity, entries.Count);
        Assert.NotNull(entries[1].GiftNotification);

        test.World.Do(() => test.World.Records.Get<Account>(client.Record.Id).Inbox.ForEach(entry =>
        {
            // Four days are enough to remove the news, and the gift goes by its own expiry. The
            // sign-in bonus has the same old date but stays.
            entry.Datetime = test.World.Now.AddDays(-4).ToWire();
            entry.GiftNotification?.ExpiresOn = test.World.Now.AddSeconds(-1).ToWire();
        }));
        Assert.NotNull(Assert.Single(await List(client)).SocialLoginBonus);
    }

    [Fact]
    public async Task Invitations_and_requests_push_out_nothing_that_can_be_collected()
    {
        using var captain = await test.Connect().Login();
        Send(captain, ["sign-in", .. Enumerable.Repeat("gift", 20), .. Enumerable.Repeat("invite", Inbox.Capacity), .. Enumerable.Repeat("request", 5)]);
        var entries = await List(captain);
        Assert.Equal(Inbox.Capacity, entries.Count);
        // The 20 gifts and 5 requests are all kept, so it is the invitations that were dropped to
        // stay within the capacity.
        Assert.Equal((20, 5), (entries.Count(entry => entry.GiftNotification != null), entries.Count(entry => entry.JoinRequest != null)));

        // However many gifts wait, there is room for a request.
        Send(captain, [.. Enumerable.Repeat("gift", Inbox.Capacity), "request"]);
        entries = await List(captain);
        // The five earlier requests and the new one are there, so it was gifts that gave way this
        // time. The sign-in bonus still stands first.
        Assert.Equal((Inbox.Capacity, 6), (entries.Count, entries.Count(entry => entry.JoinRequest != null)));
        Assert.NotNull(entries[0].SocialLoginBonus);
    }

    [Fact]
    public async Task The_third_throw_that_scores_brings_protection()
    {
        using var client = await test.Connect().Login();
        // A helmet between the two scoring throws does not count as one, so the protection starts
        // with the next "experience" and not here.
        Send(client, "experience", "helmet", "experience");
        Assert.False(test.World.Do(() => Protection.Covers(test.World, client.Record.Id)));
        Send(client, "experience");
        Assert.True(test.World.Do(() => Protection.Covers(test.World, client.Record.Id)));
        // New entries go to the end of the list, so the protection is the last one. It lasts 1800
        // seconds, or half an hour.
        Assert.Equal(1800u, (await List(client))[^1].SkillProtection.DurationSecs);
    }

    /// <param name="isRunning">Whether the clock is changed while the server runs.</param>
    [Theory]
    [InlineData(false, 400)]
    [InlineData(true, 400)]
    [InlineData(true, 30, 365)]
    public async Task A_wrong_clock_costs_no_gift_and_prolongs_no_protection(bool isRunning, params int[] daysAhead)
    {
        // Sleep shifts the clock under a running server, whereas Restart applies the shift across
        // a restart. Both take the same span, so the rest of the test is shared.
        Action<TimeSpan> changeClock = isRunning ? test.Sleep : span => test.Restart(span);
        using var client = await test.Connect().Login();
        Send(client, "gift");
        foreach (var days in daysAhead)
        {
            // Some ordinary time passes before each jump. With 30 and 365 the clock ends up 395
            // days ahead, plus twice 40 minutes.
            test.Advance(TimeSpan.FromMinutes(40));
            changeClock(TimeSpan.FromDays(days));
        }

        // The token signs in the same player again. The block ends this connection before the
        // clock is set back.
        using (var meanwhile = await test.Connect().Login(client.Token))
        {
            // While the clock is wrong the gift is hidden, but it must not be deleted, as the last
            // line shows.
            Assert.DoesNotContain(await List(meanwhile), entry => entry.GiftNotification != null);
            Send(meanwhile, "experience", "experience", "experience");
            Assert.True(test.World.Do(() => Protection.Covers(test.World, client.Record.Id)));
        }

        // Undoes the jumps one by one, so that their sum is zero again. The protection earned in
        // the future must not last until that date.
        foreach (var days in daysAhead)
            changeClock(TimeSpan.FromDays(-days));
        using var again = await test.Connect().Login(client.Token);
        Assert.False(test.World.Do(() => Protection.Covers(test.World, client.Record.Id)));
        Assert.NotNull(Assert.Single(await List(again)).GiftNotification);
    }

    static async Task<IList<Notification>> List(TestClient client) =>
        (await client.Ask(new() { NotificationRequest = new() }, reply => reply.NotificationResponse)).Notifications;

    static Task<CollectNotificationResponse> Collect(TestClient client, Notification entry) =>
        client.Ask(new() { CollectNotificationRequest = new() { NotificationId = entry.NotificationId } }, reply => reply.CollectNotificationResponse);

    /// <summary>
    /// Sends the kinds in order within one world action and finds the record by the player's id.
    /// </summary>
    void Send(TestClient client, params string[] kinds) => test.World.Do(() =>
    {
        foreach (var kind in kinds)
            SampleEntries.Send(test.World, test.World.Records.Get<Account>(client.Record.Id), kind);
    });
}
