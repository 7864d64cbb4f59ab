using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Gridora.Server;

/// <summary>
/// The game's world on this machine: accounts, clubs and a season that goes on. Clients talk to it over TCP and
/// fetch lists, pictures and configuration over HTTP, both from the loopback address only.
/// </summary>
public sealed class GameServer : IAsyncDisposable
{
    /// <summary>Lets the program decide what Ctrl+C does: the usual one would take the signal away from the game.</summary>
    sealed class WithoutSignals : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancelled) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancelled) => Task.CompletedTask;
    }

    static readonly TimeSpan Heartbeat = TimeSpan.FromMilliseconds(250);
    /// <summary>On each of the two ports. Whoever comes on top of them is turned away.</summary>
    const int MostClients = 500;

    readonly World world;
    readonly WebApplication host;
    readonly CancellationTokenSource stopping = new();
    readonly List<ListenOptions> ports = [];
    Task heart = Task.CompletedTask;

    GameServer(ServerOptions options)
    {
        world = new World(options);
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, WithoutSignals>();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxConcurrentConnections = MostClients;
            kestrel.Listen(IPAddress.Loopback, options.TcpPort, port =>
            {
                ports.Add(port);
                port.Run(Talk);
            });
            kestrel.Listen(IPAddress.Loopback, options.HttpPort, ports.Add);
        });
        host = builder.Build();
        host.Use(Answer);
        foreach (var feature in world.Features) feature.MapRoutes(host, world);
        if (options.Switchboard) Switchboard.Map(host, world);
    }

    /// <summary>Where the game's connection is accepted.</summary>
    public int TcpPort => ports[0].IPEndPoint!.Port;

    /// <summary>
    /// Where the rest is served: game data from the root, "/status", "/client_config.json",
    /// and configuration files under "/configuration/" and their version.
    /// </summary>
    public int HttpPort => ports[1].IPEndPoint!.Port;

    internal World World => world;

    public static async Task<GameServer> Start(ServerOptions options)
    {
        var server = new GameServer(options);
        try
        {
            await server.host.StartAsync();
        }
        catch
        {
            await server.DisposeAsync();
            throw;
        }
        server.heart = server.Beat();
        return server;
    }

    /// <summary>Lets time pass at once. Returns when everything due in it has happened.</summary>
    public void Advance(TimeSpan span) => world.Advance(span);

    public async ValueTask DisposeAsync()
    {
        await stopping.CancelAsync();
        await heart;
        world.DisconnectAll();
        await host.StopAsync();
        await host.DisposeAsync();
        world.Dispose();
    }

    async Task Talk(ConnectionContext client)
    {
        var connection = new Connection(world, client.Transport);
        var lifetime = client.Features.GetRequiredFeature<IConnectionLifetimeNotificationFeature>();
        using var stop = lifetime.ConnectionClosedRequested.Register(connection.End);
        await connection.Run();
    }

    async Task Beat()
    {
        using var timer = new PeriodicTimer(Heartbeat);
        try
        {
            while (await timer.WaitForNextTickAsync(stopping.Token)) world.Do(() => { });
        }
        catch (OperationCanceledException)
        {
        }
    }

    async Task Answer(HttpContext page, RequestDelegate next)
    {
        try
        {
            await next(page);
        }
        catch (Exception error)
        {
            world.Log($"{page.Request.Path} failed: {error}");
            page.Response.StatusCode =
                error is KeyNotFoundException ? StatusCodes.Status404NotFound : StatusCodes.Status500InternalServerError;
        }
    }
}
