using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Gridora.Server;

/// <summary>
/// The local game server: accounts, clubs and a running season. Clients send requests over TCP and
/// fetch lists, images and configuration over HTTP. Both ports listen on the loopback address only.
/// </summary>
public sealed class GameServer : IAsyncDisposable
{
    /// <summary>Replaces the default host lifetime, which would take over the game's Ctrl+C handling.</summary>
    sealed class NoSignalLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancelled) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancelled) => Task.CompletedTask;
    }

    /// <summary>Per port. Further connections are rejected.</summary>
    const int MaxConnections = 500;

    readonly World world;
    readonly WebApplication host;
    readonly CancellationTokenSource stopping = new();
    readonly List<ListenOptions> ports = [];
    Task timerLoop = Task.CompletedTask;

    GameServer(ServerOptions options)
    {
        var last = LastPorts.Read(options.DataFolder);
        world = new World(options);
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, NoSignalLifetime>();
        builder.Services.Configure<SocketTransportOptions>(sockets => sockets.CreateBoundListenSocket = address => LastPorts.Bind(address, options));
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxConcurrentConnections = MaxConnections;
            kestrel.Listen(IPAddress.Loopback, options.TcpPort == 0 ? last.Tcp : options.TcpPort, port =>
            {
                ports.Add(port);
                port.Run(Serve);
            });
            kestrel.Listen(IPAddress.Loopback, options.HttpPort == 0 ? last.Http : options.HttpPort, ports.Add);
        });
        host = builder.Build();
        host.Use(LocalRequests.RefuseOthers);
        host.Use(HandleErrors);
        foreach (var feature in world.Features)
            feature.MapRoutes(host, world);
        if (options.Switchboard)
            Switchboard.Map(host, world, stopping.Token);
    }

    /// <summary>The port of the game protocol.</summary>
    public int TcpPort => ports[0].IPEndPoint!.Port;

    /// <summary>
    /// The HTTP port. It serves game data from the root, "/status", "/client_config.json",
    /// and configuration files under "/configuration/" and their version.
    /// </summary>
    public int HttpPort => ports[1].IPEndPoint!.Port;

    internal World World => world;

    /// <exception cref="IOException">The world is in use, unreadable or damaged, the disk is full, or a port is taken.</exception>
    public static async Task<GameServer> Start(ServerOptions options)
    {
        try
        {
            return await Open(options);
        }
        catch (Exception error) when (DiskFullException.IsCauseOf(error))
        {
            throw new DiskFullException(options.DataFolder, error);
        }
    }

    /// <summary>Renames a world's folder, so that the next start creates a new world. Returns the new path.</summary>
    public static string SetWorldAside(string folder)
    {
        var target = folder + ".broken";
        for (var i = 2; Path.Exists(target); i++)
            target = $"{folder}.{i}.broken";
        Directory.Move(folder, target);
        return target;
    }

    /// <summary>Advances the world clock and returns when all timed rules that became due have run.</summary>
    public void Advance(TimeSpan span) => world.Advance(span);

    public async ValueTask DisposeAsync()
    {
        await stopping.CancelAsync();
        await timerLoop;
        world.DisconnectAll();
        await host.StopAsync();
        await host.DisposeAsync();
        world.Dispose();
    }

    static async Task<GameServer> Open(ServerOptions options)
    {
        var server = new GameServer(options);
        try
        {
            await server.host.StartAsync();
            LastPorts.Write(options.DataFolder, server.TcpPort, server.HttpPort);
        }
        catch
        {
            await server.DisposeAsync();
            throw;
        }
        server.timerLoop = server.RunTimer();
        return server;
    }

    async Task Serve(ConnectionContext client)
    {
        var socket = client.Features.GetRequiredFeature<IConnectionSocketFeature>().Socket;
        var connection = new Connection(world, client.Transport, () => HasClientClosed(socket));
        var lifetime = client.Features.GetRequiredFeature<IConnectionLifetimeNotificationFeature>();
        using var stop = lifetime.ConnectionClosedRequested.Register(connection.End);
        var running = connection.Run();
        world.Options.OnAccepted?.Invoke(((IPEndPoint)client.RemoteEndPoint!).Port, connection, running);
        await running;
    }

    /// <summary>Asks the kernel, which knows of the close before the data in front of it has been read.</summary>
    static bool HasClientClosed(Socket socket)
    {
        const int TcpInfo = 11, Established = 1;
        if (!OperatingSystem.IsLinux())
            return false;
        try
        {
            Span<byte> state = stackalloc byte[1];
            socket.GetRawSocketOption((int)ProtocolType.Tcp, TcpInfo, state);
            return state[0] != Established;
        }
        catch (ObjectDisposedException)
        {
            return true;
        }
    }

    async Task RunTimer()
    {
        try
        {
            while (true)
            {
                await Task.Delay(world.TimeToNextTick, stopping.Token);
                world.Do(() => { });
            }
        }
        catch (OperationCanceledException)
        {
        }
    }

    async Task HandleErrors(HttpContext context, RequestDelegate next)
    {
        try
        {
            await next(context);
        }
        catch (Exception error)
        {
            world.Log($"{context.Request.Path} failed: {error}");
            context.Response.StatusCode =
                error is KeyNotFoundException ? StatusCodes.Status404NotFound : StatusCodes.Status500InternalServerError;
        }
    }
}
