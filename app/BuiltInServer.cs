using Gridora.Connection;
using Gridora.Engine;
using Gridora.Server;

namespace Gridora.App;

/// <summary>The server that runs inside the game's process. It starts in the background.</summary>
sealed class BuiltInServer(ServerOptions options) : IDisposable
{
    const string Loopback = "127.0.0.1";

    Task<GameServer> starting = Task.Run(() => Start(options));

    /// <summary>Waits for the server and directs the game to it.</summary>
    /// <exception cref="IOException">It could not start.</exception>
    public void Attach()
    {
        // Nothing listens on port 1: if the start fails, requests fail without leaving the machine.
        GameAddresses.UseServer(Loopback, 1, 1);
        var server = starting.GetAwaiter().GetResult();
        GameAddresses.UseServer(Loopback, server.TcpPort, server.HttpPort);
        GameAddresses.CollectorKeysFile = CollectorKeys.FileIn(options.DataFolder);
        if (options.Switchboard)
            Console.WriteLine($"http://{Loopback}:{server.HttpPort}/switchboard");
    }

    /// <summary>Replaces a damaged world. The old one keeps a copy of the login, which the new world will reject.</summary>
    public void StartNewWorld()
    {
        var oldWorld = GameServer.SetWorldAside(options.DataFolder);
        Secrets.CopyTo(oldWorld);
        Log.Info($"The damaged world is kept in {oldWorld}");
        starting = Task.Run(() => Start(options));
        Attach();
    }

    /// <summary>Starts the server after a full disk has prevented it. False if the disk is still full.</summary>
    public bool TryToStart()
    {
        starting = Task.Run(() => Start(options));
        try
        {
            Attach();
            return true;
        }
        catch (DiskFullException)
        {
            return false;
        }
    }

    public void Dispose()
    {
        if (starting.IsCompletedSuccessfully)
            starting.Result.DisposeAsync().AsTask().GetAwaiter().GetResult();
    }

    static async Task<GameServer> Start(ServerOptions options)
    {
        var server = await GameServer.Start(options);
        _ = Task.Run(() => WarmUp(server.HttpPort));
        return server;
    }

    /// <summary>The first HTTP request builds the server's routes, which takes long. This one does so while the game builds its scene.</summary>
    static async Task WarmUp(int port)
    {
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        Task request = client.GetStringAsync($"http://{Loopback}:{port}/status");
        await request.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    }
}
