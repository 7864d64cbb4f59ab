using System.Net;
using System.Net.Sockets;

namespace Gridora.Server;

/// <summary>Remembers a world's ports, so that its clients find the server again after a restart.</summary>
static class LastPorts
{
    /// <summary>Each port is 0 if it is unknown or in use.</summary>
    public static (int Tcp, int Http) Read(string folder)
    {
        var path = PathIn(folder);
        return File.Exists(path) && File.ReadAllText(path).Split(' ') is [var tcp, var http] ? (IfFree(tcp), IfFree(http)) : (0, 0);
    }

    public static void Write(string folder, int tcp, int http) => File.WriteAllText(PathIn(folder), $"{tcp} {http}");

    static string PathIn(string folder) => Path.Combine(folder, "ports");

    static int IfFree(string text)
    {
        if (!ushort.TryParse(text, out var port)) return 0;
        try
        {
            using var probe = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            probe.Bind(new IPEndPoint(IPAddress.Loopback, port));
            return port;
        }
        catch (SocketException)
        {
            return 0;
        }
    }
}
