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

/// <summary>The line against a server that does just what a test wants.</summary>
public sealed class TcpTest : CoreTest, ICommListener
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly List<string> heard = [];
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

    void ICommListener.OnConnectionSuccess() => heard.Add("connected");

    void ICommListener.OnConnectionFail(string reason) => heard.Add(reason);

    void ICommListener.OnDisconnection(string reason) => heard.Add(reason);

    void ICommListener.OnMessageRcv(FromServer message) => heard.Add($"pong {message.Pong?.Id}");

    void Hear(int count, Tcp? line = null) => Host.RunReal(() =>
    {
        (line ?? tcp).Update();
        return heard.Count >= count;
    });

    static byte[] Frame(IMessage message) => Frame(message.ToByteArray());

    static byte[] Frame(byte[] bytes)
    {
        var frame = new byte[4 + bytes.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame, bytes.Length);
        bytes.CopyTo(frame, 4);
        return frame;
    }

    static Envelope Pong(uint id) => new() { FromServer = new() { Pong = new() { Id = id } } };

    [Fact]
    public void Messages_arrive_whole_and_in_order_however_their_bytes_are_cut()
    {
        tcp.Connect("127.0.0.1", Port, false);
        using var server = listener.AcceptTcpClient();
        server.NoDelay = true;
        // The last one fills the longest frame there may be.
        var longest = new Envelope { FromServer = new() { Pong = new() { Id = 4, Extension = ByteString.CopyFrom(new byte[16360]) } } };
        byte[] bytes = [.. Frame(Pong(1)), .. Frame(Pong(2)), .. Frame(Pong(3)), .. Frame(longest)];
        Assert.InRange(longest.CalculateSize(), 16370, 16380);
        foreach (var piece in bytes.Take(40).Chunk(3).Append([.. bytes.Skip(40)]))
        {
            server.GetStream().Write(piece);
            tcp.Update();
        }

        server.Close();
        Hear(6);
        Assert.Equal(["connected", "pong 1", "pong 2", "pong 3", "pong 4", "Exception on reading stream"], heard);
    }

    public static readonly TheoryData<string, byte[]> Nonsense = new()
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
        using (var stream = new System.IO.Compression.ZLibStream(compressed, System.IO.Compression.CompressionLevel.SmallestSize))
            stream.Write([.. bytes]);
        return new Envelope { ZlibCompressedEnvelope = new() { CompressedData = ByteString.CopyFrom(compressed.ToArray()), UncompressedSize = 5 } };
    }

    [Theory]
    [MemberData(nameof(Nonsense))]
    public void A_frame_without_sense_costs_only_itself(string what, byte[] frame)
    {
        tcp.Connect("127.0.0.1", Port, false);
        using var server = listener.AcceptTcpClient();
        server.GetStream().Write([.. Frame(Pong(1)), .. frame, .. Frame(Compress(Pong(2).ToByteArray()))]);
        Hear(3);
        Assert.True(heard is ["connected", "pong 1", "pong 2"], what);
    }

    [Theory]
    [InlineData(16381)]
    [InlineData(-1)]
    public void A_length_that_can_not_be_ends_the_connection(int length)
    {
        tcp.Connect("127.0.0.1", Port, false);
        using var server = listener.AcceptTcpClient();
        var prefix = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(prefix, length);
        server.GetStream().Write(prefix);
        Hear(2);
        Assert.Equal(["connected", "Exception on reading stream"], heard);
    }

    [Fact]
    public void What_was_sent_before_the_end_still_arrives_and_a_new_connection_begins_clean()
    {
        tcp.Connect("127.0.0.1", Port, false);
        using var first = listener.AcceptTcpClient();
        first.GetStream().Write([0, 0, 0]);
        Hear(1);
        // The first makes an envelope of 80 bytes, the longest one that is not compressed.
        foreach (var size in new[] { 73, 74 })
            tcp.Send(new FromClient { GenericReferrer = new() { Token = new string('a', size) } });
        tcp.Disconnect();
        tcp.Connect("127.0.0.1", Port, false);
        using var second = listener.AcceptTcpClient();
        second.GetStream().Write(Frame(Pong(1)));

        var sent = new MemoryStream();
        first.GetStream().CopyTo(sent);
        var bytes = sent.ToArray();
        Assert.Equal([0, 0, 0, 80], bytes[..4]);
        Assert.Equal(73, Envelope.Parser.ParseFrom(bytes, 4, 80).FromClient.GenericReferrer.Token.Length);
        var compressed = Envelope.Parser.ParseFrom(bytes[88..]).ZlibCompressedEnvelope;
        Assert.Equal((81u, 0x78), (compressed.UncompressedSize, compressed.CompressedData[0]));
        Hear(3);
        Assert.Equal(["connected", "connected", "pong 1"], heard);
    }

    [Fact]
    public void A_server_that_refuses_or_never_answers_is_given_up()
    {
        using var impatient = new Tcp(this) { TimeOut = TimeSpan.FromMilliseconds(50) };
        impatient.Connect("127.0.0.1", Port, true);
        Hear(1, impatient);
        var port = Port;
        listener.Stop();
        tcp.Connect("127.0.0.1", port, false);
        Hear(2);
        Assert.Equal(["Connection timed out", "Connection failed"], heard);
    }

    [Fact]
    public void A_server_that_can_not_prove_itself_is_not_talked_to()
    {
        using var key = RSA.Create(2048);
        using var own = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1)
            .CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1));
        using var certificate = X509CertificateLoader.LoadPkcs12(own.Export(X509ContentType.Pfx), null);
        void Connect()
        {
            tcp.Connect("localhost", Port, true);
            var secure = new SslStream(listener.AcceptTcpClient().GetStream());
            _ = secure.AuthenticateAsServerAsync(certificate);
        }

        Connect();
        Hear(1);
        Assert.StartsWith("Connection exception: ", heard[0]);
        Gridora.Engine.LocalServer.Certificate = certificate;
        Connect();
        Hear(2);
        Assert.Equal("connected", heard[1]);
    }
}
