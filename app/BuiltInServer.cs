using Gridora.Connection;
using Gridora.Engine;
using Gridora.Server;
using Gridora.Start;

namespace Gridora.App;

/// <summary>The server that runs inside the game's process. It starts in the background.</summary>
sealed class BuiltInServer(ServerOptions options) : IDisposable
{
    const string Loopback = "127.0.0.1";

    Task<GameServer> starting = Task.Run(() => Start(options));

    /// <summary>Whether the player has agreed to a new world, but the damaged one is still in its place.</summary>
    bool isReplacingWorld;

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

    /// <summary>Starts the server in the background, after a problem has prevented it.</summary>
    public Task<ServerProblem> StartAgain(bool withNewWorld) => Task.Run(() =>
    {
        isReplacingWorld |= withNewWorld;
        try
        {
            if (isReplacingWorld)
                SetWorldAside();
            starting = Start(options);
            Attach();
            return ServerProblem.None;
        }
        catch (DamagedWorldException)
        {
            return ServerProblem.DamagedWorld;
        }
        catch (Exception error)
        {
            // On a full disk, a start can fail in several ways. Whatever it was, the next attempt may succeed.
            Log.Warning(error.Message);
            return ServerProblem.FullDisk;
        }
    });

    public void Dispose()
    {
        if (starting.IsCompletedSuccessfully)
            starting.Result.DisposeAsync().AsTask().GetAwaiter().GetResult();
    }

    /// <summary>The damaged world keeps a copy of the login, which the new one will reject.</summary>
    /// <exception cref="IOException">There is no room for the copy, so the world is still in its place.</exception>
    void SetWorldAside()
    {
        if (!Secrets.CopyTo(options.DataFolder))
            throw new IOException("The login can't be copied.");
        Log.Info($"The damaged world is kept in {GameServer.SetWorldAside(options.DataFolder)}");
        isReplacingWorld = false;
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
