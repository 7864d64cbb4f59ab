/*
 * Tests how HTTP requests are built, retried and repeated, and how their replies reach the message
 * subscribers. Each test scripts a WebServer and passes it to Listen, which starts the game,
 * points it at that server, opens a TCP connection to a separate RecordingServer and subscribes to
 * five message types. The subscribers add labels to received and the server handlers add requests
 * to a list, usually paths. The tests run Host until a condition holds and then compare these
 * lists.
 */
using Google.Protobuf;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Tests.Services;
using MatchesReply = Varnu.Tournaments.HttpMessage;
using TeamsReply = Varnu.Teams.HttpMessage;

namespace Gridora.Tests.Connection;

public class HttpMessagesTest : OnlineTest
{
    /// <summary>
    /// Supplies the ids that end up in request paths: the team id appears as my%20team and the user
    /// id as player/me.
    /// </summary>
    sealed class OwnPlayer : IOwnPlayer
    {
        public string? UserId => "me";

        public string? DisplayName => "Me";

        public string? TeamId => "my team";

        public string? CountryCode => "US";
    }

    /// <summary>
    /// Takes only the TCP connection; the HTTP replies come from the WebServer of each test.
    /// </summary>
    readonly RecordingServer connected = new();
    readonly List<string> received = [];
    readonly List<string> paths = [];

    /// <summary>Answers each request with the next reply, repeating the last one, and records the request paths.</summary>
    WebServer Answer(params (string Decoder, IMessage? Reply)[] replies) => new(async (request, to) =>
    {
        // The count is read before this request is added, so the first request gets reply 0. With
        // two replies, the third request gets index Math.Min(2, 1) = 1, the last one again.
        var (decoder, reply) = replies[Math.Min(paths.Count, replies.Length - 1)];
        paths.Add(request.Split(' ')[1]);
        await Send(to, decoder, reply);
    });

    static async Task Send(StreamWriter to, string decoder, IMessage? reply)
    {
        // A null reply stands for a server failure: status 503 and no body.
        var status = reply is null ? "503 Later" : "200 OK";
        await to.WriteAsync($"HTTP/1.1 {status}\r\ndecoder: {decoder}\r\nContent-Length: {reply?.CalculateSize() ?? 0}\r\n\r\n");
        // The headers sit in the writer's buffer while the body goes straight to the base stream,
        // so without this flush the body would be sent ahead of them.
        await to.FlushAsync();
        await to.BaseStream.WriteAsync(reply?.ToByteArray() ?? []);
    }

    void Listen(WebServer server)
    {
        Begin(IdSource.None);
        // Begin sets server addresses of its own, so this has to come after it to take effect.
        GameAddresses.UseServer("127.0.0.1", 1, server.Port);
        Connect();
        ServiceImplementationHolder<IOwnPlayer>.Implementation = new OwnPlayer();
        Network.SubscribeToResponse<VisibleMatchesHttpMessage>((HttpClientResponse _) => received.Add("matches"));
        Network.SubscribeToResponse<GetLeaguesHttpMessage>((HttpClientResponse _) => received.Add("leagues"));
        Network.SubscribeToResponse<GetMatchHttpMessage>((HttpClientResponse _) => received.Add("match"));
        Network.SubscribeToResponse<GetOtherTeamProfileHttpMessage>((HttpClientResponse _) => received.Add("profile"));
        Network.SubscribeToResponse<JoinableTeamsHttpMessage>((HttpClientResponse _) => received.Add("teams"));
    }

    /// <summary>
    /// Returns once the client reports the connection as open. It can be called again after a
    /// disconnect to get a new connection.
    /// </summary>
    void Connect()
    {
        Network.Tcp!.Connect(new NetworkSettings("127.0.0.1", connected.Port, false));
        connected.Accept();
        Host.RunReal(() => Network.Tcp.IsConnected);
    }

    /// <summary>
    /// Each row holds the decoder header, the reply body and the label expected in received, empty
    /// if no subscriber is called. A teams failure still reaches the message named by its Type,
    /// while a tournaments failure reaches none of the five. The last row has the body of the first
    /// under another decoder, which shows that the header takes part in the choice.
    /// </summary>
    public static readonly TheoryData<string, IMessage, string> Replies = new()
    {
        { "tournaments", new MatchesReply { Success = new() { Leagues = new() } }, "leagues" },
        { "tournaments", new MatchesReply { Success = new() { MatchStatus = new() } }, "match" },
        { "tournaments", new MatchesReply { Success = new() { League = new() } }, "" },
        { "tournaments", new MatchesReply { Failure = new() }, "" },
        { "teams", new TeamsReply { Type = TeamsReply.Types.Type.GetTeamProfile, Failure = new() }, "profile" },
        { "teams", new TeamsReply { Type = TeamsReply.Types.Type.GetJoinableTeam, Success = new() }, "teams" },
        { "teams", new TeamsReply(), "" },
        { "others", new MatchesReply { Success = new() { Leagues = new() } }, "" },
    };

    [Theory]
    [MemberData(nameof(Replies))]
    public void A_response_is_dispatched_to_the_matching_message(string decoder, IMessage reply, string expected)
    {
        using var server = Answer((decoder, reply));
        Listen(server);
        var done = false;
        // The callback belongs to the request itself and also runs for replies that no subscriber
        // gets, so the wait ends in the rows that expect nothing.
        Network.Http!.SendRequest(Network.Http.CompleteEndPoint + "/any", _ => done = true);
        Host.RunReal(() => done);
        Assert.Equal(expected, string.Join(' ', received));
    }

    public override void Dispose()
    {
        connected.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void A_failing_request_is_tried_three_times()
    {
        var matches = new MatchesReply { Success = new() { VisibleMatches = new() } };
        // The first request uses up two failures and then the matches; the 503 at the end is
        // repeated for the second request.
        using var server = Answer(("", null), ("", null), ("tournaments", matches), ("", null));
        Listen(server);
        Network.GetMessage<VisibleMatchesHttpMessage>()!.Send("team");
        Host.RunReal(() => received.Count > 0);
        Assert.Equal(3, paths.Count);
        HttpClientResponse? failure = null;
        Network.Http!.SendRequest(Network.Http.CompleteEndPoint + "/any", response => failure = response);
        Host.RunReal(() => failure is not null);
        // The second request gets 503 three times, so paths grows from 3 to 6, and received stays
        // at the 1 entry from the matches.
        Assert.Equal((true, "", 6, 1), (failure!.HasErrors, failure.Text, paths.Count, received.Count));
    }

    [Fact]
    public void A_response_is_lost_with_its_connection_and_only_a_look_up_is_repeated()
    {
        // Keeps the replies back until the connection they were asked on has been replaced.
        var held = new TaskCompletionSource();
        using var server = new WebServer(async (request, to) =>
        {
            // Both requests are open at once, so the handlers may run in parallel, and a List does
            // not support concurrent adds.
            lock (paths)
                paths.Add(request.Split(' ')[1]);
            await held.Task;
            if (request.Contains("/profile"))
                await Send(to, "teams", new TeamsReply { Type = TeamsReply.Types.Type.GetTeamProfile, Failure = new() });
            else
                await Send(to, "tournaments", new MatchesReply { Success = new() { Leagues = new() } });
        });
        Listen(server);
        Network.GetMessage<GetLeaguesHttpMessage>()!.Send(["a"]);
        Network.GetMessage<GetOtherTeamProfileHttpMessage>()!.Send("team");
        Host.RunReal(() => paths.Count == 2);
        Network.Tcp!.Disconnect();
        Connect();
        held.SetResult();
        Host.RunReal(() => received.Count > 0);
        // Two requests went out before the disconnect and only the profile look-up was sent again,
        // which makes 3. The leagues reply, though released too, reaches no subscriber.
        Assert.Equal((3, "profile"), (paths.Count, string.Join(' ', received)));
    }

    [Fact]
    public void A_refused_look_up_is_not_repeated()
    {
        using var server = new WebServer((request, to) =>
        {
            lock (paths)
                paths.Add(request);
            return to.WriteAsync("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n");
        });
        Listen(server);
        Network.GetMessage<GetOtherTeamProfileHttpMessage>()!.Send("team");
        Host.RunReal(() => paths.Count == 3);
        // Runs on after the three attempts so that an unwanted repeat would have a chance to be
        // sent.
        Host.Steps(20, 1);
        var done = false;
        Network.Http!.SendRequest(Network.Http.CompleteEndPoint + "/any", _ => done = true);
        Host.RunReal(() => done);
        // Three attempts for the look-up and three for the last request, which gets a 404 as well.
        // A repeated look-up would raise the count above 6.
        Assert.Equal(6, paths.Count);
    }

    [Fact]
    public void Only_the_latest_club_search_gets_its_response()
    {
        var held = new TaskCompletionSource();
        using var server = new WebServer(async (request, to) =>
        {
            var isOlder = request.Contains("/search/older");
            lock (paths)
                paths.Add(request);
            if (isOlder)
                await held.Task;
            await Send(to, "teams", new TeamsReply { Type = TeamsReply.Types.Type.GetJoinableTeam, Success = new() });
        });
        Listen(server);
        var search = Network.GetMessage<JoinableTeamsHttpMessage>()!;
        search.Send("older");
        Host.RunReal(() => paths.Count == 1);
        // Sent while the older search is still held, so the two overlap.
        search.Send("newer");
        Host.RunReal(() => received.Count == 1);
        held.SetResult();
        var done = false;
        // A full round trip after the release gives the older reply time to arrive before received
        // is checked.
        Network.Http!.SendRequest(Network.Http.CompleteEndPoint + "/any", _ => done = true);
        Host.RunReal(() => done);
        // One entry comes from the newer search and one from the last request, which gets the same
        // kind of reply. The older search would add a third.
        Assert.Equal(["teams", "teams"], received);
    }

    [Fact]
    public void Ids_and_search_terms_are_escaped_in_the_path()
    {
        // The reply has status 200, so nothing is retried and each call below adds exactly one
        // path.
        using var server = Answer(("", new MatchesReply { Failure = new() }));
        Listen(server);
        // An empty list of ids sends no request; if it did, an extra path would appear in the
        // comparison at the end.
        Network.GetMessage<GetLeaguesHttpMessage>()!.Send([]);
        foreach (var ask in new Action[]
        {
            () => Network.GetMessage<GetLeaguesHttpMessage>()!.Send(["a", "b"]),
            () => Network.GetMessage<GetMatchHttpMessage>()!.Send("../../status?"),
            () => Network.GetMessage<GetOtherTeamProfileHttpMessage>()!.Send(".."),
            () => Network.GetMessage<JoinableTeamsHttpMessage>()!.Send(""),
            () => Network.GetMessage<JoinableTeamsHttpMessage>()!.Send("Red Fox/é"),
        })
        {
            // Waiting for each path before the next call keeps paths in the order of the calls.
            var before = paths.Count;
            ask();
            Host.RunReal(() => paths.Count > before);
        }

        // An id of just two dots is escaped twice, because URI handling would take a plain ".."
        // segment as a step to the parent folder. An empty search term becomes __ALL__, and é
        // becomes its two UTF-8 bytes, %C3%A9.
        Assert.Equal(
            [
                "/tournaments/teams/my%20team/leagues?ids=a,b",
                "/tournaments/matches/..%2F..%2Fstatus%3F",
                "/teams/%252E%252E/profile",
                "/teams/joinable/player/me/count/10/search/__ALL__",
                "/teams/joinable/player/me/count/10/search/Red%20Fox%2F%C3%A9",
            ],
            paths);
    }

    [Fact]
    public void A_post_sends_an_empty_form_once_if_the_reply_is_empty()
    {
        var requests = new List<string>();
        using var server = new WebServer((request, to) =>
        {
            requests.Add(request);
            return to.WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
        });
        Listen(server);
        HttpClientResponse? reply = null;
        Network.Http!.SendRequest(Network.Http.CompleteEndPoint + "/any", response => reply = response, HttpRequestType.Post);
        Host.RunReal(() => reply is not null);
        Assert.False(reply!.HasErrors);
        // Assert.Single also checks the count: it fails if the empty reply made the client post
        // again.
        Assert.Contains("Content-Type: multipart/form-data", Assert.Single(requests));
    }
}
