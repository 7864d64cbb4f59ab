/*
 * Tests the Orbisk client against a local web server that records each request and answers with
 * status 500 and a body chosen by the test. The constructor points the game's addresses at that
 * server and gives the client its keys, user and session. A test then queues events and calls
 * Tick, which moves the clock five seconds, updates the client and waits for background work. The
 * server reads the reply and mayReply fields on each request, so a test can change them midway.
 */
using System.Collections.Concurrent;
using System.Text;
using Gridora.Analytics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Services;

namespace Gridora.Tests.Analytics;

/// <summary>
/// xUnit runs the tests of one collection one after another, which these need because they share
/// the client, the addresses and the event dispatcher.
/// </summary>
[Collection("host")]
public sealed class OrbiskTest : IDisposable
{
    readonly HeadlessHost host = new(before: CoreHooks.Register);
    readonly ConcurrentQueue<string> requests = [];
    readonly WebServer collector;
    readonly Orbisk client = Orbisk.Instance;
    string reply = "{}";
    Task mayReply = Task.CompletedTask;

    public OrbiskTest()
    {
        // The request is recorded before the wait, so a test can see it while its reply is held
        // back. Content-Length counts characters, so replies must stay ASCII.
        collector = new(async (request, to) =>
        {
            requests.Enqueue(request);
            await mayReply;
            await to.WriteAsync($"HTTP/1.1 500 Error\r\nConnection: close\r\nContent-Length: {reply.Length}\r\n\r\n{reply}");
        });
        GameAddresses.UseServer("127.0.0.1", 1, collector.Port);
        MainThreadDispatcher.Initialize();
        client.Init("public", "secret");
        (client.UserId, client.SessionId) = ("A", "s");
    }

    static string SavePath => Path.Combine(Files.Data, "Orbisk.data");

    public void Dispose()
    {
        host.Dispose();
        collector.Dispose();
    }

    [Fact]
    public void A_package_is_grouped_by_type_and_signed()
    {
        // The stray x before the first object is dropped, the empty object adds no members, and
        // the array is refused with false.
        client.Start();
        var created = WallClock.Now.Ticks / 10000;
        client.Queue("ftue", "x{\"step\":1}");
        client.Queue("chat", "{ }");
        client.Queue("ftue", "{\"step\":2}");
        Assert.False(client.Queue("chat", "[]"));
        var request = Tick()!;
        var body = request.Split("\r\n\r\n")[1];
        // The age is 5000 ms because Tick moves the clock five seconds after queueing. In the
        // package chat precedes ftue, although ftue was queued first.
        var stamp = $"{{'timestamp':{created},'event_age':5000";
        Assert.Equal(
            $"{{'global_parameters':{{'timestamp':{created + 5000},'user_id':'A','session_id':'s'}},'events':{{'chat':[{stamp}}}],'ftue':[{stamp},'step':1}},{stamp},'step':2}}]}}}}",
            body.Replace('"', '\''));
        var signature = Convert.ToBase64String(System.Security.Cryptography.HMACSHA1.HashData("secret"u8, Encoding.UTF8.GetBytes(body)));
        Assert.Contains($"apikey: public\r\nchecksum: {signature}\r\n", request);
    }

    [Fact]
    public void Packages_hold_twenty_events_of_one_user_and_survive_an_outage_but_not_a_garbage_reply()
    {
        // This body is no valid reply, yet it ends a package: the events are not sent again.
        reply = "<html>";
        client.Start();
        foreach (var user in new string('A', 25) + "BA")
        {
            client.UserId = $"{user}";
            client.Queue("chat", "{}");
        }

        GameAddresses.UseServer("127.0.0.1", 1, 1);
        Assert.Null(Tick());
        GameAddresses.UseServer("127.0.0.1", 1, collector.Port);
        // The 27 events leave as 20 and 5 of A, one of B and one of A, since a package ends where
        // the user changes; the fifth tick sends nothing.
        Assert.Equal([20, 5, 1, 1, 0], Enumerable.Range(0, 5).Select(_ => (Tick() ?? "").Split("event_age").Length - 1));
    }

    [Fact]
    public void A_collector_that_hangs_holds_one_package_and_no_frame()
    {
        var hang = new TaskCompletionSource();
        mayReply = hang.Task;
        client.Start();
        // The first update sends a package that gets no reply. The later three must neither send
        // another nor block.
        for (var i = 0; i < 4; i++)
        {
            client.Queue("chat", $"{{\"n\":{i}}}");
            host.Step(5);
            client.Update();
        }

        host.RunReal(() => !requests.IsEmpty);
        hang.SetException(new IOException("The collector drops the connection"));
        host.RunReal(() => BackgroundWork.IsIdle);
        Assert.Single(requests);

        // The failed package must return together with the later events, in order. The recorded
        // request is cleared because Tick returns the oldest one.
        mayReply = Task.CompletedTask;
        requests.Clear();
        Assert.Matches("n.:0.*n.:1.*n.:2.*n.:3", Tick());
    }

    [Fact]
    public void The_file_keeps_the_newest_events_and_its_damaged_records_are_dropped()
    {
        client.Start();
        // Queues one event more than the limit, so n 0 is pushed out and the file starts with n 1.
        for (var i = 0; i <= Orbisk.MaxQueuedEvents; i++)
            client.Queue("chat", $"{{\"n\":{i}}}");
        client.Stop();
        var lines = File.ReadAllLines(SavePath);
        Assert.Equal(6 * Orbisk.MaxQueuedEvents, lines.Length);
        Assert.Equal(["userId A", "sessionId s", "type chat", "json {\"n\":1}", $"timeCreated {WallClock.Now.Ticks}", "end"], lines[..6]);

        // In order: a record without its user, one with broken JSON, a junk line, the record of n
        // 2 with an unreadable time, and one cut off before its end. Just n 2 survives, with
        // timestamp 0.
        File.WriteAllLines(SavePath, [.. lines[1..6], .. lines[..3], "json {\"n\":", "end", "\0?", .. lines[6..10], "timeCreated soon", "end", .. lines[..5]]);
        client.Start();
        Assert.Matches("""chat":\[\{"timestamp":0,"event_age":\d+,"n":2}]}}$""", Tick());
    }

    [Fact]
    public void An_immediate_event_needs_no_start_and_its_reply_is_published_up_to_the_first_fault()
    {
        List<object?> published = [];
        foreach (var topic in new[] { "tessim", "cms", "optimove", "feature" })
            EventDispatcher.GlobalInstance.AddSubscriber(topic, (_, values) => published.Add(values[0]));
        // The second cms entry lacks its model and segment, so publishing stops there and the
        // feature entry is not seen. The unknown type is merely passed over.
        reply = """
            {"content":[{"type":"tessim","hat":"red"},{"type":"other"},{"type":"cms","model":"m","segment":"s"},
            {"type":"optimove","template_id":7,"end_date_ts":60},{"type":"cms"},{"type":"feature","name":"n","value":"v"}]}
            """;
        client.Queue("client_init", "{}");
        host.RunReal(() => BackgroundWork.IsIdle);
        Assert.Equal<object?>(
            [new OrbiskEvents.Tessim("hat", "red"), new OrbiskEvents.ContentManagement("m", "s"), new OrbiskEvents.Optimove(7, new DateTime(1970, 1, 1, 0, 1, 0))],
            published);
    }

    [Theory]
    [InlineData("promo_starterpackpopup_impression", "'family_id':'','generation_type':'','offer_id':'o','sub_familiy_id':'s'}")]
    [InlineData("promo_anypagepopup_click", "'action_id':'a','family_id':'','generation_type':'','interaction_type':'','offer_id':'o','sub_family_id':'s'}")]
    [InlineData("promo_actionspagepopup_click", null)]
    [InlineData("chat", null)]
    public void A_promotion_report_becomes_the_event_of_its_placement(string name, string? members)
    {
        client.Start();
        Events.Promotion(name, new Dictionary<string, object> { ["offer_id"] = "o", ["sub_family_id"] = "s", ["action_id"] = "a", ["action_type"] = "" });
        // What follows the last "5000," is the event's own members, and the three characters cut
        // off close the array, the events and the package. Without a request the whole chain gives
        // null.
        Assert.Equal(members, Tick()?.Split("5000,")[^1][..^3].Replace('"', '\''));
    }

    /// <summary>Runs the timer once, and returns the request that arrived.</summary>
    string? Tick()
    {
        host.Step(5);
        client.Update();
        host.RunReal(() => BackgroundWork.IsIdle);
        return requests.TryDequeue(out var request) ? request : null;
    }
}
