using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;

namespace Gridora.Server;

/// <summary>Remembers a world's ports, so that its clients find the server again after a restart.</summary>
static class LastPorts
{
    /// <summary>Each port is 0 if it is unknown.</summary>
    public static (int Tcp, int Http) Read(string folder)
    {
        var path = PathIn(folder);
        return File.Exists(path) && File.ReadAllText(path).Split(' ') is [var tcp, var http] ? (Parse(tcp), Parse(http)) : (0, 0);
    }

    public static void Write(string folder, int tcp, int http) => File.WriteAllText(PathIn(folder), $"{tcp} {http}");

    static string PathIn(string folder) => Path.Combine(folder, "ports");

    /// <summary>Opens the port, or a free one if it is a remembered port that has been taken since.</summary>
    public static Socket Bind(EndPoint address, ServerOptions options)
    {
        try
        {
            return SocketTransportOptions.CreateDefaultBoundListenSocket(address);
        }
        catch (SocketException) when (address is IPEndPoint { Port: var port } && port != options.TcpPort && port != options.HttpPort)
        {
            return SocketTransportOptions.CreateDefaultBoundListenSocket(new IPEndPoint(IPAddress.Loopback, 0));
        }
    }

    static int Parse(string text) => ushort.TryParse(text, out var port) ? port : 0;
}
