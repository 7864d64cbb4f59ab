/*
 * Runs Tcp as the client against a plain TcpListener, so that a test decides which bytes arrive,
 * in what pieces, and when the socket closes. The test class is itself the ICommListener: its
 * callbacks append a line of text to received, and the tests compare that list as a whole, which
 * checks order and absence as well as presence. WaitForEvents drives the client by calling Update
 * until enough lines are there. Frame, Pong and Compress build the bytes that the server side
 * writes.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Google.Protobuf;
using Gridora.Connection;
using Gridora.Tests.Core;

namespace Gridora.Tests.Connection;

/// <summary>Tests the TCP connection against a raw socket that each test controls.</summary>
public sealed class TcpTest : CoreTest, ICommListener
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly List<string> received = [];
    readonly Tcp tcp;

    public TcpTest()
    {
        listener.Start();
        tcp = new Tcp(this);
    }

    int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public override void Dispose()
    {
        tcp.Dispose();
        listener.Dispose();
        base.Dispose();
    }

    void ICommListener.OnConnectionSuccess() => received.Add("connected");

    void ICommListener.OnConnectionFail(string reason) => received.Add(reason);

    void ICommListener.OnDisconnection(string reason) => received.Add(reason);

    void ICommListener.OnMessageRcv(FromServer message) => received.Add($"pong {message.Pong?.Id}");

    /// <summary>
    /// The count is the total since the test began, because received is never cleared. Tests that
    /// use a second Tcp must pass it, or its Update is not called.
    /// </summary>
    void WaitForEvents(int count, Tcp? connection = null) => Host.RunReal(() =>
    {
        (connection ?? tcp).Update();
        return received.Count >= count;
    });

    static byte[] Frame(IMessage message) => Frame(message.ToByteArray());

    /// <summary>
    /// The length excludes the prefix itself: three bytes become 00 00 00 03 and the three bytes,
    /// seven in all.
    /// </summary>
    static byte[] Frame(byte[] bytes)
    {
        var frame = new byte[4 + bytes.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame, bytes.Length);
        bytes.CopyTo(frame, 4);
        return frame;
    }

    static Envelope Pong(uint id) => new() { FromServer = new() { Pong = new() { Id = id } } };

    [Fact]
    public void Messages_arrive_complete_and_in_order_however_the_stream_is_split()
    {
        tcp.Connect("127.0.0.1", Port, false);
        using var server = listener.AcceptTcpClient();
        // Without this, the system may join the small writes below into larger packets, and the
        // splitting would test less.
        server.NoDelay = true;
        // The last message is close to the maximum frame size.
        var longest = new Envelope { FromServer = new() { Pong = new() { Id = 4, Extension = ByteString.CopyFrom(new byte[16360]) } } };
        byte[] bytes = [.. Frame(Pong(1)), .. Frame(Pong(2)), .. Frame(Pong(3)), .. Frame(longest)];
        // Guards the premise of the test: if the message format changes, the frame must stay near
        // the limit without reaching 16381, the length that
        // An_invalid_frame_length_closes_the_connection expects to be refused.
        Assert.InRange(longest.CalculateSize(), 16370, 16380);
        // The first 40 bytes go out as 13 pieces of three bytes and one of a single byte, and the
        // rest in one piece. No four-byte length in that first part fits into one piece, so the
        // client must keep partial prefixes between reads.
        foreach (var piece in bytes.Take(40).Chunk(3).Append([.. bytes.Skip(40)]))
        {
            server.GetStream().Write(piece);
            tcp.Update();
        }

        // The server closes while messages may still be unread. The six events are the connection,
        // four pongs and the failed read, and the failure must come last.
        server.Close();
        WaitForEvents(6);
        Assert.Equal(["connected", "pong 1", "pong 2", "pong 3", "pong 4", "Exception on reading stream"], received);
    }

    /// <summary>
    /// The name of a case is shown when its assertion fails. The length prefixes are correct here,
    /// so what is wrong lies inside the frame. The last case inflates to 3,000,000 × 3 = 9,000,000
    /// bytes while it declares 5.
    /// </summary>
    public static readonly TheoryData<string, byte[]> MalformedFrames = new()
    {
        { "no message", Frame([0xFF, 0xFF, 0xFF]) },
        { "not compressed", Frame(new Envelope { ZlibCompressedEnvelope = new() { CompressedData = ByteString.CopyFrom(1, 2, 3) } }) },
        { "nothing", Frame([]) },
        { "a client's message", Frame(new Envelope { FromClient = new() { Ping = new() } }) },
        { "one that fills the memory", Frame(Compress(Enumerable.Repeat(new byte[] { 0x82, 0x01, 0x00 }, 3_000_000).SelectMany(b => b))) },
    };

    static Envelope Compress(IEnumerable<byte> bytes)
    {
        using var compressed = new MemoryStream();
        // This stream must be disposed before ToArray, since it writes the end of the compressed
        // data on disposal. That also closes the MemoryStream, whose ToArray still works
        // afterwards.
        using (var stream = new System.IO.Compression.ZLibStream(compressed, System.IO.Compression.CompressionLevel.SmallestSize))
            stream.Write([.. bytes]);
        // The declared size is 5 whatever the input, so even the valid compressed pong below,
        // which is longer, arrives with a wrong size and must still be accepted.
        return new Envelope { ZlibCompressedEnvelope = new() { CompressedData = ByteString.CopyFrom(compressed.ToArray()), UncompressedSize = 5 } };
    }

    [Theory]
    [MemberData(nameof(MalformedFrames))]
    public void A_malformed_frame_is_skipped(string what, byte[] frame)
    {
        tcp.Connect("127.0.0.1", Port, false);
        using var server = listener.AcceptTcpClient();
        // The bad frame lies between two good ones. The second pong can arrive only if the client
        // stays in step with the frame borders and keeps the connection.
        server.GetStream().Write([.. Frame(Pong(1)), .. frame, .. Frame(Compress(Pong(2).ToByteArray()))]);
        WaitForEvents(3);
        Assert.True(received is ["connected", "pong 1", "pong 2"], what);
    }

    [Theory]
    [InlineData(16381)]
    [InlineData(-1)]
    public void An_invalid_frame_length_closes_the_connection(int length)
    {
        tcp.Connect("127.0.0.1", Port, false);
        using var server = listener.AcceptTcpClient();
        var prefix = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(prefix, length);
        // No content follows, so the client has to refuse the length by itself instead of waiting
        // for the bytes.
        server.GetStream().Write(prefix);
        WaitForEvents(2);
        Assert.Equal(["connected", "Exception on reading stream"], received);
    }

    [Fact]
    public void Data_sent_before_a_disconnect_is_flushed_and_a_new_connection_starts_clean()
    {
        tcp.Connect("127.0.0.1", Port, false);
        using var first = listener.AcceptTcpClient();
        // Leaves three bytes of an unfinished prefix in the first connection. If they survived
        // into the second, they would combine with the first zero byte of the next prefix into a
        // length of 0, and the following bytes would be misread.
        first.GetStream().Write([0, 0, 0]);
        WaitForEvents(1);
        // The first makes an envelope of 80 bytes, the longest one that is not compressed.
        foreach (var size in new[] { 73, 74 })
            tcp.Send(new FromClient { GenericReferrer = new() { Token = new string('a', size) } });
        tcp.Disconnect();
        tcp.Connect("127.0.0.1", Port, false);
        using var second = listener.AcceptTcpClient();
        second.GetStream().Write(Frame(Pong(1)));

        var sent = new MemoryStream();
        // CopyTo returns once the client has closed its side, so the array holds all that was sent
        // before the disconnect.
        first.GetStream().CopyTo(sent);
        var bytes = sent.ToArray();
        Assert.Equal([0, 0, 0, 80], bytes[..4]);
        Assert.Equal(73, Envelope.Parser.ParseFrom(bytes, 4, 80).FromClient.GenericReferrer.Token.Length);
        // The second frame starts after 4 + 80 bytes and its envelope after another 4, at 88. A
        // token of 74 characters makes an envelope of 81 bytes, one too many to be sent
        // uncompressed.
        var compressed = Envelope.Parser.ParseFrom(bytes[88..]).ZlibCompressedEnvelope;
        Assert.Equal((81u, 0x78), (compressed.UncompressedSize, compressed.CompressedData[0]));
        WaitForEvents(3);
        // The list has no entry for the disconnect, since the client asked for it itself.
        Assert.Equal(["connected", "connected", "pong 1"], received);
    }

    [Fact]
    public void A_refused_or_timed_out_connection_is_reported()
    {
        // The listener's queue completes the TCP connection, but nothing accepts it or answers the
        // TLS handshake, so the 50 ms run out.
        using var impatient = new Tcp(this) { TimeOut = TimeSpan.FromMilliseconds(50) };
        impatient.Connect("127.0.0.1", Port, true);
        WaitForEvents(1, impatient);
        // Read before Stop, because a stopped listener no longer reports the port it was given.
        var port = Port;
        listener.Stop();
        tcp.Connect("127.0.0.1", port, false);
        WaitForEvents(2);
        Assert.Equal(["Connection timed out", "Connection failed"], received);
    }

    [Fact]
    public void An_untrusted_server_certificate_is_rejected()
    {
        using var key = RSA.Create(2048);
        using var own = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1)
            .CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1));
        using var certificate = X509CertificateLoader.LoadPkcs12(own.Export(X509ContentType.Pfx), null);
        void Connect()
        {
            tcp.Connect("localhost", Port, true);
            var secure = new SslStream(listener.AcceptTcpClient().GetStream());
            // Not awaited: the handshake needs the client's side, which proceeds while
            // WaitForEvents polls. In the first attempt it is expected to fail, and the client's
            // report is what the test checks.
            _ = secure.AuthenticateAsServerAsync(certificate);
        }

        Connect();
        WaitForEvents(1);
        Assert.StartsWith("Connection exception: ", received[0]);
        // With the same certificate now registered, the second connection must succeed, which
        // shows that the first was refused for lack of trust and not for another reason.
        Gridora.Engine.LocalServer.Certificate = certificate;
        Connect();
        WaitForEvents(2);
        Assert.Equal("connected", received[1]);
    }
}
