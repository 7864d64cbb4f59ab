/*
 * Speaks the server's protocol for the tests: a frame is a four-byte big-endian length and a
 * protobuf Envelope, which may wrap a second one compressed with zlib. Send and SendFrame build
 * frames, while SendBytes lets a test write broken ones. Next, Ask and ReceiveAll all take
 * messages through Read, so what one of them skips is lost to the others. Login has to succeed
 * before Record, Token, Team and Holds mean anything. One client must not be read by two calls at
 * once.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.IO.Pipelines;
using System.Net.Sockets;
using Google.Protobuf;
using Gridora.Server;
using Varnu.Lobby;

namespace Gridora.Tests.Server;

/// <summary>A minimal protocol client, connected over a socket or in memory.</summary>
sealed class TestClient : IDisposable
{
    /// <summary>Only a broken server lets a test wait this long.</summary>
    static readonly TimeSpan maxWait = TimeSpan.FromSeconds(30);

    readonly Stream input;
    readonly Stream output;
    /// <summary>
    /// Goes up with each ReceiveAll, so that a pong is matched to its own ping.
    /// </summary>
    uint pings;

    TestClient(Stream input, Stream output) => (this.input, this.output) = (input, output);

    /// <summary>The profile from the login reply.</summary>
    public UserInfo Record { get; private set; } = new();
    public string Token { get; private set; } = "";
    public string Team => Record.Profile.Fields["team_id"].StringValue;

    public static async Task<TestClient> Connect(int port)
    {
        // NoDelay sends small frames at once instead of holding them back to be merged.
        var socket = new TcpClient { NoDelay = true };
        await socket.ConnectAsync("127.0.0.1", port);
        return new TestClient(socket.GetStream(), socket.GetStream());
    }

    /// <param name="first">A request that is already waiting when the server starts to read.</param>
    public static TestClient Connect(World world, FromClient? first = null)
    {
        // One pipe for each direction: the client writes to toServer and reads from toClient, and
        // the server gets the opposite ends.
        var (toServer, toClient) = (new Pipe(), new Pipe());
        var client = new TestClient(toClient.Reader.AsStream(), toServer.Writer.AsStream());
        // Written before Run starts, so the server finds it at its first read. Blocking here is
        // harmless for a small request, but one that filled the pipe's buffer would wait forever,
        // as nobody reads yet.
        if (first != null)
            client.Send(first).GetAwaiter().GetResult();
        // Run lasts as long as the connection, so it is not awaited, and an exception from it
        // would not reach the test.
        _ = new Gridora.Server.Connection(world, new Ends(toServer.Reader, toClient.Writer)).Run();
        return client;
    }

    /// <summary>The club's record as its members get it.</summary>
    public Task<Varnu.Teams.Team> Club() =>
        Ask(new() { GetTeamProfileRequest = new() { TeamId = Team } }, answer => answer.TeamResponse?.Success?.Team);

    public Task<TestClient> Login(string token = "") => Login(LoginRequest(token));

    public Task<TestClient> Login(AccountLogin account)
    {
        var request = LoginRequest("");
        request.CreateSessionRequest.Account = account;
        return Login(request);
    }

    public static FromClient LoginRequest(string token) => new()
    {
        ContextId = 999,
        CreateSessionRequest = new()
        {
            ClientVersion = 100,
            Platform = UserPlatform.GooglePlay,
            DeviceInfo = new() { DeviceId = "device", DeviceName = "Android+test+test", Openuid = "device", Iad = "device" },
            Locale = new() { LanguageCode = "en", RegionCode = "de" },
            Guest = new() { AuthToken = token },
        },
    };

    /// <summary>
    /// Shows the wallet as it was at login. Single throws if the product is missing or listed
    /// twice.
    /// </summary>
    public ulong Holds(string product) => Record.Wallet.Single(item => item.ProductId == product).Quantity;

    public async Task Send(FromClient message)
    {
        var envelope = new Envelope { FromClient = message };
        // An envelope of 80 bytes still goes out plain, and one of 81 is compressed and wrapped in
        // a new envelope.
        if (envelope.CalculateSize() > 80)
            envelope = Compress(envelope.ToByteArray());
        await SendFrame(envelope.ToByteArray());
    }

    /// <summary>
    /// The body is sent unchecked, so an empty array gives a bare prefix of zero.
    /// </summary>
    public async Task SendFrame(byte[] body)
    {
        var prefix = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(prefix, body.Length);
        await SendBytes([.. prefix, .. body]);
    }

    public async Task SendBytes(byte[] bytes)
    {
        await output.WriteAsync(bytes);
        await output.FlushAsync();
    }

    public static Envelope Compress(byte[] bytes)
    {
        using var compressed = new MemoryStream();
        // The inner block closes the zlib stream before ToArray, because the last compressed bytes
        // are written on closing. ToArray still works on the memory stream that is closed along
        // with it.
        using (var zlib = new ZLibStream(compressed, CompressionLevel.SmallestSize))
            zlib.Write(bytes);
        return new Envelope
        {
            ZlibCompressedEnvelope = new()
            {
                CompressedData = ByteString.CopyFrom(compressed.ToArray()),
                UncompressedSize = (uint)bytes.Length,
            },
        };
    }

    /// <summary>Skips messages until the selector returns a value.</summary>
    public async Task<T> Next<T>(Func<FromServer, T?> pick) where T : class
    {
        // The time limit applies to a single read, so a steady flow of other messages can keep
        // this loop going for longer than maxWait.
        while (true)
            if (pick(await Read()) is { } found)
                return found;
    }

    public async Task<T> Ask<T>(FromClient request, Func<FromServer, T?> pick) where T : class
    {
        // Takes the first match after sending, so an unread answer of the same kind from an
        // earlier request would be returned instead.
        await Send(request);
        return await Next(pick);
    }

    /// <summary>Returns all messages sent so far, using a ping as the end marker.</summary>
    public async Task<List<FromServer>> ReceiveAll()
    {
        await Send(new() { Ping = new() { Id = ++pings } });
        var received = new List<FromServer>();
        while (true)
        {
            var message = await Read();
            // Without a Pong the left side is null, which never equals the number, so the message
            // is kept.
            if (message.Pong?.Id == pings)
                return received;
            received.Add(message);
        }
    }

    /// <summary>Waits for the server to close the connection.</summary>
    public async Task WaitForClose()
    {
        using var timeout = new CancellationTokenSource(maxWait);
        var buffer = new byte[1024];
        try
        {
            // Drops whatever arrives until a read returns 0, the end of the stream.
            while (await input.ReadAsync(buffer, timeout.Token) > 0)
            {
            }
        }
        catch (IOException)
        {
            // A connection reset counts as closed.
        }
    }

    /// <summary>Waits until the server sends anything or closes the connection.</summary>
    public async Task WaitForDataOrClose()
    {
        using var timeout = new CancellationTokenSource(maxWait);
        try
        {
            // With throwOnEndOfStream off, a close ends the wait as normally as a byte does.
            await input.ReadAtLeastAsync(new byte[1024], 1, throwOnEndOfStream: false, timeout.Token);
        }
        catch (IOException)
        {
            // A connection reset counts as closed.
        }
    }

    public void Dispose()
    {
        // Over a socket both fields hold the same stream, and disposing it twice does no harm.
        output.Dispose();
        input.Dispose();
    }

    async Task<TestClient> Login(FromClient request)
    {
        // A refused login has no LoginSuccess, so it shows up as a failed or timed-out read. A
        // guest's token comes from Guest, and an account's from Account when Guest is absent.
        var success = await Ask(request, answer => answer.CreateSessionResponse?.LoginSuccess);
        (Record, Token) = (success.UserInfo, success.Guest?.NewAuthToken ?? success.Account.NewAlternateToken);
        return this;
    }

    async Task<FromServer> Read()
    {
        using var timeout = new CancellationTokenSource(maxWait);
        var prefix = new byte[4];
        // Throws if the connection closes first, so a test that waits for a message fails at once
        // instead of running into the time limit.
        await input.ReadExactlyAsync(prefix, timeout.Token);
        var length = BinaryPrimitives.ReadInt32BigEndian(prefix);
        // The real client disconnects on longer frames and drops what follows an empty one.
        Assert.InRange(length, 1, 16380);
        var body = new byte[length];
        await input.ReadExactlyAsync(body, timeout.Token);

        var envelope = Envelope.Parser.ParseFrom(body);
        if (envelope.ZlibCompressedEnvelope is { } payload)
        {
            using var inflated = new ZLibStream(new MemoryStream(payload.CompressedData.ToByteArray()), CompressionMode.Decompress);
            // Unwraps one level: an envelope compressed twice would come out without its message.
            envelope = Envelope.Parser.ParseFrom(inflated);
        }
        return envelope.FromServer;
    }

    sealed record Ends(PipeReader Input, PipeWriter Output) : IDuplexPipe;
}
