/*
 * Listens on a free local port and hands the text of each request to a callback, which writes the
 * raw reply. The constructor starts Accept, which runs in the background and gives each client its
 * own Serve task. Serve adds TLS if there is a certificate, reads until IsWhole finds the request
 * complete, and lets the callback answer. Disposing the listener ends Accept.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Gridora.Tests.Services;

/// <summary>A web server that answers each request with exactly the bytes that the test supplies, even if they are invalid HTTP.</summary>
sealed class WebServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port, so servers of several tests do not collide.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly X509Certificate2? certificate;
    readonly Func<string, StreamWriter, Task> answer;

    /// <summary>Passes the text of each request to the callback, then closes the connection.</summary>
    public WebServer(Func<string, StreamWriter, Task> answer, X509Certificate2? certificate = null)
    {
        this.answer = answer;
        this.certificate = certificate;
        // The fields are set and the listener started before Accept, which needs all of them.
        listener.Start();
        _ = Accept();
    }

    public WebServer(string reply, X509Certificate2? certificate = null) : this((_, to) => to.WriteAsync(reply), certificate) { }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public string Address => $"{(certificate is null ? "http" : "https")}://127.0.0.1:{Port}/";

    public void Dispose() => listener.Dispose();

    async Task Accept()
    {
        while (true)
        {
            TcpClient client;
            try
            {
                client = await listener.AcceptTcpClientAsync();
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                // Disposing the listener makes the pending accept throw, which is the normal end
                // of this loop.
                return;
            }

            // Not awaited, so a slow reply does not keep other clients waiting.
            _ = Serve(client);
        }
    }

    async Task Serve(TcpClient client)
    {
        try
        {
            using var connection = client;
            Stream stream = client.GetStream();
            if (certificate is not null)
            {
                var secure = new SslStream(stream);
                await secure.AuthenticateAsServerAsync(certificate);
                stream = secure;
            }

            var request = new StringBuilder();
            var buffer = new byte[4096];
            // ReadAtLeastAsync throws an EndOfStreamException if the client leaves early. That is
            // an IOException, so the loop ends in the catch below.
            while (!IsWhole(request.ToString()))
                request.Append(Encoding.UTF8.GetString(buffer, 0, await stream.ReadAtLeastAsync(buffer, 1)));
            // AutoFlush sends each write at once, so a callback can pause between parts of its
            // reply.
            await using var writer = new StreamWriter(stream) { AutoFlush = true };
            await answer(request.ToString(), writer);
        }
        catch (IOException)
        {
            // The client closed the connection, as it does in some tests.
        }
    }

    static bool IsWhole(string request)
    {
        var end = request.IndexOf("\r\n\r\n");
        const string Key = "Content-Length: ";
        var length = request.IndexOf(Key);
        // The length is parsed only after the blank line has arrived, so its number is complete.
        // With the blank line at 40 and a length of 5, the request is whole at 49 characters.
        return end >= 0 && (length < 0 || request.Length - end - 4 >= int.Parse(request[(length + Key.Length)..].Split('\r')[0]));
    }
}
