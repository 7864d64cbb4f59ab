/*
 * Checks what the server does with a connection below the level of game requests: framing, the
 * need to log in, silence, clients that read slowly, and transactions that fail. Tests of raw
 * bytes build them with Frame and push them through SendBytes, while the others use whole
 * messages. Each test has a TestWorld of its own, whose log and pending messages show what the
 * server did.
 */
using Google.Protobuf;
using Varnu.Lobby;
using Kind = Gridora.FromServer.MsgOneofCase;
using Reason = Varnu.Lobby.Disconnect.Types.Reason;

namespace Gridora.Tests.Server;

public class ConnectionTests
{
    [Fact]
    public async Task Requests_are_answered_in_order_however_their_bytes_arrive()
    {
        using var test = new TestWorld();
        using var client = test.Connect();
        // Three frames are joined and then cut into pieces of five bytes, without regard to where
        // a frame ends. The first piece, for example, holds the four length bytes and one byte of
        // the body, so the server has to collect bytes until a frame is complete.
        byte[] pings = [.. Enumerable.Range(1, 3).SelectMany(id => Frame(new() { FromClient = new() { Ping = new() { Id = (uint)id } } }))];

        foreach (var piece in pings.Chunk(5))
            await client.SendBytes(piece);

        for (var id = 1u; id <= 3; id++)
            Assert.Equal(id, (await client.Next(answer => answer.Pong)).Id);
    }

    /// <summary>
    /// The first two entries send a length and no body, so they must be refused on the length
    /// alone: 0x4000 is 16384, and four 0xFF bytes read as a signed number are -1. The last one is
    /// small on the wire and grows only when it is unpacked.
    /// </summary>
    public static readonly TheoryData<string, byte[]> NoFrames = new()
    {
        { "longer than any frame", [0, 0, 0x40, 0] },
        { "a negative length", [0xFF, 0xFF, 0xFF, 0xFF] },
        { "an empty frame", [0, 0, 0, 0] },
        { "not a message", [0, 0, 0, 3, 0xFF, 0xFF, 0xFF] },
        { "a server's message", Frame(new() { FromServer = new() { Pong = new() } }) },
        { "not zlib", Frame(new() { ZlibCompressedEnvelope = new() { CompressedData = ByteString.CopyFrom(1, 2, 3) } }) },
        { "compressed twice", Frame(TestClient.Compress(TestClient.Compress([0x0A, 0x02, 0x0A, 0x00]).ToByteArray())) },
        { "ten megabytes in ten kilobytes", Frame(TestClient.Compress(new byte[10_000_000])) },
    };

    /// <summary>
    /// The first value of each pair just names the case in the test results.
    /// </summary>
    [Theory]
    [MemberData(nameof(NoFrames))]
    public async Task A_malformed_frame_closes_the_connection_and_is_logged(string _, byte[] bytes)
    {
        using var test = new TestWorld();
        using var client = test.Connect();

        await client.SendBytes(bytes);
        await client.WaitForClose();

        // The log is read as soon as the close is seen, so the line has to be written before the
        // client can notice the close.
        Assert.True(test.Log.TryDequeue(out var line));
        Assert.StartsWith("Disconnected an anonymous client", line);
    }

    [Fact]
    public async Task A_request_before_login_disconnects()
    {
        using var test = new TestWorld();
        using var client = test.Connect();

        var answer = await client.Ask(new() { FreeRewardRequest = new() }, answer => answer.Disconnect);

        Assert.Equal(Reason.UnexpectedMessage, answer.Reason);
    }

    [Fact]
    public async Task A_silent_client_is_pinged_once_and_then_disconnected_unless_its_player_is_away()
    {
        using var test = new TestWorld(silence: TimeSpan.FromMilliseconds(100));
        // This client's first message switches its timer off, which is the one difference between
        // the two connections.
        using var away = test.Connect(first: new() { GameTimeoutEvent = new() { TimerState = GameTimeoutEvent.Types.TimerState.Off } });
        using var silent = test.Connect();

        await silent.Next(answer => answer.Ping);
        Assert.Equal(Reason.PingTimeout, (await silent.Next(answer => answer.Disconnect)).Reason);
        // The second ping takes the place of the disconnect.
        await away.Next(answer => answer.Ping is { Id: 2 } ping ? ping : null);
        // Whatever else has arrived must be pings, so no disconnect is among the messages.
        Assert.All(await away.ReceiveAll(), message => Assert.Equal(Kind.Ping, message.MsgCase));
    }

    [Fact]
    public async Task A_client_that_sends_faster_than_it_reads_is_throttled()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        const int questions = 3000;
        var ask = new FromClient { GetTeamProfileRequest = new() { TeamId = client.Team } };
        // Sending runs beside reading. If the server stops taking requests until its answers are
        // read, sending all 3000 first could wait for ever.
        var asking = Task.Run(async () =>
        {
            for (var i = 0; i < questions; i++)
                await client.Send(ask);
        });

        // Expects one answer for each question, so slowing down must not drop any.
        for (var i = 0; i < questions; i++)
            await client.Next(answer => answer.TeamResponse);
        await asking;
    }

    [Fact]
    public async Task A_failing_transaction_changes_and_sends_nothing()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        var player = client.Record.Id;

        // The exception leaves Do after a record was changed and a message handed over, so both
        // have to be undone.
        Assert.Throws<InvalidOperationException>(() => test.World.Do(() =>
        {
            test.World.Records.Get<Gridora.Server.Player>(player).Name = "Half done";
            test.World.Send(player, new() { Notification = new() });
            throw new InvalidOperationException();
        }));

        Assert.Empty(await client.ReceiveAll());
        // Reads the name in a new transaction, which sees the state that the failed one left
        // behind.
        Assert.NotEqual("Half done", test.World.Do(() => test.World.Records.Get<Gridora.Server.Player>(player).Name));
    }

    /// <summary>
    /// Puts the length in front of the body as four bytes, highest first, not counting those four.
    /// A body of 300 bytes starts with 0, 0, 1, 44.
    /// </summary>
    static byte[] Frame(Envelope envelope)
    {
        var body = envelope.ToByteArray();
        return [(byte)(body.Length >> 24), (byte)(body.Length >> 16), (byte)(body.Length >> 8), (byte)body.Length, .. body];
    }
}
